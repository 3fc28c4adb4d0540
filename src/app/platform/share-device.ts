import { Injectable } from '@angular/core';
import { Share } from '@capacitor/share';

/** The phone's share sheet. */
@Injectable({ providedIn: 'root' })
export class ShareDevice {
  /**
   * Resolves with false when the buyer closed the sheet. Where there is no share sheet, the text goes
   * to the clipboard instead.
   */
  async share(content: { text: string; title?: string; url?: string }): Promise<boolean> {
    if (!(await Share.canShare()).value) {
      await navigator.clipboard.writeText([content.text, content.url].filter(Boolean).join(' '));
      return true;
    }
    return Share.share({ ...content, dialogTitle: content.title }).then(
      () => true,
      () => false,
    );
  }
}
