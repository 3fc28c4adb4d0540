import { Pipe, type PipeTransform } from '@angular/core';
import { LinkyHtmlExtPipe } from './linky-html-ext.pipe';

/** Backend markup with its styles and embedded videos. Links in it don't take the app away either. */
@Pipe({ name: 'safeHtml' })
export class SafeHtmlPipe extends LinkyHtmlExtPipe implements PipeTransform {}
