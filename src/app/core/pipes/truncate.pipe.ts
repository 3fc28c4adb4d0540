import { Pipe, type PipeTransform } from '@angular/core';

/** Cuts a text to a number of characters, between words if asked. */
@Pipe({ name: 'truncate' })
export class TruncatePipe implements PipeTransform {
  transform(text: string, limit: number, wholeWords = false, ellipsis = '...'): string {
    if (text.length <= limit) {
      return text;
    }
    const cut = text.slice(0, limit);
    const space = wholeWords ? cut.lastIndexOf(' ') : -1;
    return (space < 0 ? cut : cut.slice(0, space)) + ellipsis;
  }
}
