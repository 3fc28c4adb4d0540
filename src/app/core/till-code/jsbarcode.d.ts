declare module 'jsbarcode/bin/barcodes/EAN_UPC/index.js' {
  export class EAN13 {
    constructor(code: string, options: { flat: true });
    valid(): boolean;
    /** `data` has a "1" for every dark module; `text` is the code with its check digit. */
    encode(): { data: string; text: string };
  }
}
