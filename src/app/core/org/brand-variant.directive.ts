import {
  Directive,
  inject,
  input,
  inputBinding,
  type OnInit,
  outputBinding,
  type Type,
  ViewContainerRef,
} from '@angular/core';
import type { Variants } from '../../../editions/editions';
import { OrgService } from './org.service';

/** Puts the running brand's form of a component here: `<ng-container [brandVariant]="forms" … />`. */
@Directive({ selector: '[brandVariant]' })
export class BrandVariantDirective implements OnInit {
  private readonly org = inject(OrgService);
  private readonly place = inject(ViewContainerRef);

  readonly brandVariant = input.required<Variants<Type<unknown>>>();
  /** Values for the component's inputs; the names stay the same. */
  readonly inputs = input<Readonly<Record<string, unknown>>>({});
  /** What happens at the component's events. */
  readonly events = input<Readonly<Record<string, () => unknown>>>({});

  ngOnInit(): void {
    this.place.createComponent(this.org.variant(this.brandVariant()), {
      bindings: [
        ...Object.keys(this.inputs()).map((name) => inputBinding(name, () => this.inputs()[name])),
        ...Object.keys(this.events()).map((name) => outputBinding(name, () => this.events()[name]?.())),
      ],
    });
  }
}
