import type { VideoProps } from './video-links';

interface YoutubeApi {
  Player: new (
    frame: HTMLIFrameElement,
    options: { events: { onStateChange: (event: { data: number; target: { playVideo(): void } }) => void } },
  ) => unknown;
}

const ENDED = 0;
const PAUSED = 2;

let api: Promise<YoutubeApi> | undefined;

/** YouTube's own script: asked for once, whatever widgets come and go. */
function loadApi(): Promise<YoutubeApi> {
  const page = window as { YT?: YoutubeApi; onYouTubeIframeAPIReady?: () => void };
  api ??= new Promise((resolve, reject) => {
    const script = document.createElement('script');
    script.src = 'https://www.youtube.com/iframe_api';
    script.onerror = () => {
      api = undefined;
      script.remove();
      reject(new Error('The video player is out of reach'));
    };
    page.onYouTubeIframeAPIReady = () => resolve(page.YT!);
    document.head.append(script);
  });
  return api;
}

/** Keeps the video running as its settings ask. */
export async function watchYoutube(
  frame: HTMLIFrameElement,
  { repeat, playerDisabled }: VideoProps,
): Promise<void> {
  const { Player } = await loadApi();
  // By now the frame may be gone, or have been emptied.
  if (!frame.isConnected || !frame.src) {
    return;
  }
  new Player(frame, {
    events: {
      onStateChange: ({ data, target }) => {
        if ((data === ENDED && repeat) || (data === PAUSED && playerDisabled)) {
          target.playVideo();
        }
      },
    },
  });
}
