import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** Tells the category slider how its page scrolls. */
@Injectable({ providedIn: 'root' })
export class SliderHelperService {
  /** The scroll offset in pixels, and whether it is the end of the page. */
  readonly scrolledInfo = new Subject<readonly [scrolledTop: number, hasScrolledBottom: boolean]>();
}
