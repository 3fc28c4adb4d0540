import { inject, Injectable, SecurityContext } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import type { AlertButton, AlertOptions } from '@ionic/angular';
import { IonicSafeString } from '@ionic/core/components';
import { SplashScreenDevice } from '../../platform/splash-screen-device';
import { injectLater } from '../inject-later';
import { markupText } from '../markup/markup-text';
import { holdTaps } from '../sheets/hold-taps';
import { ToastControllerService } from '../toast/toast-controller.service';

export interface ConfirmDialogOptions {
  header?: string;
  message?: string;
  noText?: string;
  yesText?: string;
}

export interface AskUserDialogOptions<T> {
  header?: string;
  message?: string;
  buttons: (AlertButton & { handlerValue?: T })[];
}

export interface ChooseDialogOptions {
  header?: string;
  message?: string;
  firstText: string;
  secondText: string;
  firstFunction?: () => unknown;
  secondFunction?: () => unknown;
  cancelFunction?: () => unknown;
  firstStyle?: string;
  secondStyle?: string;
  thirdStyle?: string;
}

/** A button and what its tap answers. */
type Answer<T> = AlertButton & { answer: () => T };

/**
 * Asks and tells the buyer things in a dialog; the answer is the button he taps. A question that goes away
 * without one, by the phone's back button, answers nothing: whoever asked stops there, and his button works again.
 * An answer comes when the dialog is gone: a sheet that closed beneath it would leave the page hidden from screen
 * readers.
 *
 * Headers and messages are markup, as the backend writes them. What a guest has typed needs `escapeMarkup`.
 */
@Injectable({ providedIn: 'root' })
export class AlertService {
  private readonly splashScreen = inject(SplashScreenDevice);
  private readonly notices = inject(ToastControllerService);
  private readonly toolkit = injectLater(() =>
    import('@ionic/angular/alert-controller').then((m) => m.AlertController),
  );
  private readonly markup = injectLater(() =>
    import('../pipes/linky-html-ext.pipe').then((m) => m.LinkyHtmlExtPipe),
  );
  private readonly sanitizer = inject(DomSanitizer);
  /** Settled when the dialog asked for last is on the screen. */
  private opened: Promise<unknown> = Promise.resolve();
  /** What the buyer is being asked. */
  private readonly questions = new Set<string>();

  confirm({ header, message, noText, yesText }: ConfirmDialogOptions): Promise<boolean | undefined> {
    return this.ask(headed(header, message), [
      { text: noText || 'Нет', role: 'cancel', cssClass: 'secondary', answer: () => false },
      { text: yesText || 'Да', answer: () => true },
    ]);
  }

  /** Resolves with the `handlerValue` of the tapped button. */
  askUser<T>({ header, message, buttons }: AskUserDialogOptions<T>): Promise<T | undefined> {
    return this.ask(
      { ...headed(header, message), cssClass: 'custom-alert' },
      buttons.map(({ handlerValue, ...button }) => ({ ...button, answer: () => handlerValue })),
    );
  }

  /** Offers two actions; a choice without an action answers true for the second, else false. */
  async choose(options: ChooseDialogOptions): Promise<boolean | undefined> {
    const { firstFunction, secondFunction, cancelFunction } = options;
    const choice = (action: (() => unknown) | undefined, otherwise: boolean) => () => {
      if (!action) {
        return otherwise;
      }
      action();
      return undefined;
    };
    return this.ask({ ...headed(options.header, options.message), cssClass: 'custom-alert' }, [
      {
        text: options.firstText,
        cssClass: options.firstStyle,
        answer: choice(firstFunction, false),
      },
      {
        text: options.secondText,
        cssClass: options.secondStyle,
        answer: choice(secondFunction, true),
      },
      {
        text: 'Отменить',
        role: 'cancel',
        cssClass: options.thirdStyle,
        answer: choice(cancelFunction, false),
      },
    ]);
  }

  /** Settles however the dialog goes away, also by the phone's back button: it asks nothing. */
  alert(header: string, message: string): Promise<true> {
    return this.notices.leaveTo(this.tell(header, message), message);
  }

  /** Shows why something failed: the backend's words, or the given text. Never nothing. */
  error(error: unknown): Promise<true> {
    const reason = typeof error === 'string' ? error : describe(error);
    return this.alert('Ошибка', reason || 'Что-то пошло не так. Попробуйте ещё раз');
  }

  /** Takes every dialog away unanswered; resolves with the one that was on top. */
  async removeAllAlerts(): Promise<HTMLIonAlertElement | undefined> {
    const toolkit = await this.toolkit();
    // The toolkit doesn't count a dialog that is only just opening.
    await this.opened;
    const first = await toolkit.getTop();
    for (let top = first; top; top = await toolkit.getTop()) {
      top.animated = false;
      await top.dismiss();
    }
    return first;
  }

  private async tell(header: string, message: string): Promise<true> {
    const dialog = await this.present({ header, message, buttons: ['OK'] });
    await dialog.onDidDismiss();
    return true;
  }

  /** A double tap asks once: the second question answers nothing at once. */
  private async ask<T>(options: AlertOptions, answers: Answer<T>[]): Promise<T | undefined> {
    const question = JSON.stringify(options);
    if (this.questions.has(question)) {
      return undefined;
    }
    this.questions.add(question);
    let chosen: T | undefined;
    const buttons = answers.map(({ answer, ...button }) => ({
      ...button,
      handler: () => {
        chosen = answer();
      },
    }));
    try {
      const dialog = await this.present({ ...options, buttons });
      const isGone = dialog.onDidDismiss();
      // Once answered it may be asked again, also while it still fades.
      await dialog.onWillDismiss();
      this.questions.delete(question);
      await isGone;
      return chosen;
    } catch (error) {
      this.questions.delete(question);
      throw error;
    }
  }

  private present(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const opening = this.open(options);
    this.opened = opening.catch(() => undefined);
    return opening;
  }

  private async open(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const toolkit = await this.toolkit();
    const dialog = await toolkit.create({
      ...options,
      header: markupText(options.header ?? ''),
      subHeader: markupText(options.subHeader ?? ''),
      message: await this.written(withLineBreaks(String(options.message ?? ''))),
      backdropDismiss: false,
    });
    holdTaps(dialog);
    await dialog.present();
    // On a phone it covers dialogs too, and a start that waits for an answer would never uncover them.
    void this.splashScreen.hide();
    return dialog;
  }

  private async written(message: string): Promise<string | IonicSafeString> {
    if (!/[<&]/.test(message)) {
      return message;
    }
    const markup = (await this.markup()).transform(message);
    return new IonicSafeString(this.sanitizer.sanitize(SecurityContext.HTML, markup) ?? '');
  }
}

/** A header without a message stands as the sub-header. */
function headed(header?: string, message?: string): AlertOptions {
  return header && !message ? { subHeader: header } : { header, message };
}

function describe(error: unknown): string {
  return (error as { error_description?: string } | undefined)?.error_description ?? '';
}

/** Plain texts keep the line breaks they were given; where there are tags, only theirs count. */
function withLineBreaks(message: string): string {
  const text = /<\w/.test(message) ? message.replace(/\s*\n\s*/g, ' ') : message;
  return text.replace(/<br\s*\/?>\s*/gi, '\n');
}
