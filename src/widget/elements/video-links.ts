/** Forms in which people copy the address of a video, and where its player is. */
const SERVICES = [
  {
    isYoutube: true,
    link: /^(?:https:\/\/)?(?:www\.)?(?:youtube\.com\/(?:watch\?v=|embed\/)|youtu\.be\/)([^#?&]+)/,
    player: 'https://www.youtube.com/embed/',
  },
  {
    isYoutube: false,
    link: /^(?:https:\/\/)?(?:www\.)?(?:player\.vimeo\.com\/video\/|vimeo\.com\/)([^#?&]+)/,
    player: 'https://player.vimeo.com/video/',
  },
];

export interface VideoProps {
  link: string;
  autoplay?: boolean;
  /** Without controls, and never paused. */
  playerDisabled?: boolean;
  repeat?: boolean;
}

/** Address of the video's player; none for services that we don't know. */
export function getVideoSrc(video: VideoProps): { src: string; isYoutube: boolean } | undefined {
  for (const { link, player, isYoutube } of SERVICES) {
    const id = link.exec(video.link)?.[1];
    if (id) {
      const flags = `autoplay=${+!!video.autoplay}&controls=${+!video.playerDisabled}&loop=${+!!video.repeat}`;
      return { src: `${player}${id}?enablejsapi=1&${flags}`, isYoutube };
    }
  }
  return undefined;
}
