/*
 * Turns each finished navigation into one report for two receivers: an analytics event, sent if
 * the address has a name in the map, and the tracker's route, title and visit. Data runs from the
 * router's events through start into report, which asks getRealTitle for the heading on screen.
 * Nothing is reported before start is called, and a second call would add a second subscription
 * and double the reports.
 */
import { inject, Injectable } from '@angular/core';
import { ChildrenOutletContexts, NavigationEnd, Router } from '@angular/router';
import type { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { filter, map, startWith } from 'rxjs';
import { ZentorService } from '../backend/tracker/zentor.service';
import { MetricaService } from '../core/analytics/metrica.service';

/** Tells analytics and the marketing tracker which screen is shown. */
@Injectable({ providedIn: 'root' })
export class ScreenReports {
  private readonly outlets = inject(ChildrenOutletContexts);
  private readonly router = inject(Router);
  private readonly metrica = inject(MetricaService);
  private readonly zentor = inject(ZentorService);

  /** Begins with the screen that is open. */
  start(): void {
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        map(({ url }) => url),
        startWith(this.router.url),
      )
      .subscribe((url) => this.report(url));
  }

  private report(address: string): void {
    // The root address is looked up and reported as '/main', so both count as one screen. Any
    // other address is used whole as the key, query string included.
    const url = address === '/' ? '/main' : address;
    const name = this.metrica.map[url];
    if (name) {
      void this.metrica.event(name);
    }
    const state = this.zentor.getState();
    // visit() is handed no data, so route and title have to be in the state before it is called.
    state?.setRoute(url);
    // The heading wins, then the name from the analytics map, then an empty title; the title is
    // set anew for each screen, so that of the previous one doesn't linger.
    state?.setTitle(this.getRealTitle() ?? name ?? '');
    this.zentor.getEvents()?.visit();
  }

  /** Pages left behind stay in the document, so only the one now shown is asked. */
  private getRealTitle(): string | null {
    // The context or its outlet may be absent, and an outlet may have no active view; each of
    // these ends in an empty list and so in null.
    const outlet = this.outlets.getContext('primary')?.outlet as IonRouterOutlet | null | undefined;
    const titles = outlet?.activatedView?.element.querySelectorAll('ion-title, [data-page-title]') ?? [];
    // Blank headings are passed over: texts ' ' and ' Menu ' give 'Menu'. With nothing but blanks
    // the result is null, not '', which lets the `??` in report go on to the next choice.
    return [...titles].map((title) => title.textContent?.trim()).find(Boolean) ?? null;
  }
}
