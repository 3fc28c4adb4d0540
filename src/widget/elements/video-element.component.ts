/*
 * Shows a video in an iframe that has an address only while its page is visible. The frame is
 * built without one; togglePage then asks getVideoSrc for the player's address, and takes it away
 * again when the page hides or the link's service is unknown.
 */
import { WidgetElementComponent } from '../components/widget-element.component';
import { make } from '../core/dom';
import type { WidgetElementProps } from '../core/widget-props';
import { getVideoSrc, type VideoProps } from './video-links';
import { watchYoutube } from './youtube-player';

interface VideoElementProps extends WidgetElementProps {
  video: VideoProps;
}

/** A player that loads with its page and stops when the page goes. */
export class VideoElementComponent extends WidgetElementComponent<VideoElementProps> {
  private readonly frame = make('iframe', 'widget-element__content');

  override togglePage(visible: boolean): void {
    const { video } = this.props;
    const player = getVideoSrc(video);
    if (!visible || !player) {
      this.frame.removeAttribute('src');
      return;
    }
    this.frame.src = player.src;
    // Only YouTube is watched, and only when an end or a pause must be answered. If its script
    // fails to load, the video keeps its address.
    if (player.isYoutube && (video.repeat || video.playerDisabled)) {
      watchYoutube(this.frame, video).catch((error: unknown) => console.warn(error));
    }
  }

  protected createElementContent(): HTMLElement {
    this.frame.allow =
      'accelerometer; autoplay; clipboard-write; encrypted-media; gyroscope; picture-in-picture';
    this.frame.allowFullscreen = true;
    this.frame.title = this.props.label || 'Видео';
    return this.frame;
  }
}
