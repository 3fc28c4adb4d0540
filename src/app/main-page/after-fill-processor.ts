import { Injectable } from '@angular/core';

import type { MainPageAnswer } from '../backend/types/main-page';
import { mergeShtampsBlocks } from '../core/main-page/merge-shtamps-blocks';

/** Prepares a main page answer for its readers: the main page and the profile. */
@Injectable({ providedIn: 'root' })
export class AfterFillProcessor {
  process(answer: MainPageAnswer): MainPageAnswer {
    return mergeShtampsBlocks(answer);
  }
}
