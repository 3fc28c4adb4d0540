/*
 * Loads the PDF at the url input and paints its pages one after another onto canvases inside the
 * host element. An effect starts the loading again when the url changes; its cleanup destroys the
 * loading before the next run or along with the component.
 */
import { ChangeDetectionStrategy, Component, effect, ElementRef, inject, input } from '@angular/core';
import { getDocument, type PDFDocumentProxy } from 'pdfjs-dist/legacy/build/pdf.mjs';
// On the page's own thread: phones' web views refuse workers from the app's files.
import 'pdfjs-dist/legacy/build/pdf.worker.mjs';

/** Draws the pages of a PDF document one below the other, as wide as itself. */
@Component({
  selector: 'app-pdf-viewer',
  template: '',
  styles: `
    :host {
      display: grid;
      gap: var(--s-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PdfViewerComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly url = input.required<string>();

  constructor() {
    effect((onCleanup) => {
      const loading = getDocument({ url: this.url() });
      onCleanup(() => void loading.destroy());
      loading.promise
        .then((document) => this.draw(document))
        .catch((error: unknown) => console.error('[PdfViewerComponent] document not shown', error));
    });
  }

  private async draw(document: PDFDocumentProxy): Promise<void> {
    // Takes away the pages of the document shown before.
    this.host.replaceChildren();
    for (let number = 1; number <= document.numPages; number++) {
      const page = await document.getPage(number);
      const { width } = page.getViewport({ scale: 1 });
      // A host 360 wide at a pixel ratio of 3 and a page 600 wide give 1080 / 600 = 1.8: the
      // canvas gets 1080 pixels across, and CSS shows them in 360, which keeps the text sharp.
      const scale = (this.host.clientWidth * devicePixelRatio) / width;
      const viewport = page.getViewport({ scale });
      // The parameter hides the global document, hence window.
      const canvas = window.document.createElement('canvas');
      Object.assign(canvas, { width: viewport.width, height: viewport.height });
      canvas.style.width = '100%';
      this.host.append(canvas);
      await page.render({ canvas, viewport }).promise;
    }
  }
}
