import { Pipe, type PipeTransform } from '@angular/core';

/** Marks every occurrence of the search text, whatever its letters' case. */
@Pipe({ name: 'highlight' })
export class HighlightPipe implements PipeTransform {
  transform(text: string, search?: string | null): string {
    if (typeof text !== 'string' || !search) {
      return text;
    }
    const literal = search.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
    return text.replace(new RegExp(literal, 'gi'), '<span class="highlight">$&</span>');
  }
}
