/*
 * Decides which class draws an element, and makes the instance. The table maps an element's type
 * to its class, and `createElement` looks there, except for checkbox groups, which share their
 * type with single checkboxes and are told apart by their subtype. Types may share a class: the
 * text, e-mail and number inputs and the text area all go to `TextElementComponent`. As the table
 * is keyed by `WidgetElementType`, a type added there doesn't compile until it has an entry here.
 */
import type { WidgetElementProps, WidgetElementType } from '../core/widget-props';
import { ArbitraryTextElementComponent } from '../elements/arbitrary-text-element.component';
import { ButtonElementComponent } from '../elements/button-element.component';
import { CancelElementComponent } from '../elements/cancel-element.component';
import { CheckboxElementComponent } from '../elements/checkbox-element.component';
import { CheckboxGroupElementComponent } from '../elements/checkbox-group-element.component';
import { DatepickerElementComponent } from '../elements/datepicker-element.component';
import { FileElementComponent } from '../elements/file-element.component';
import { HiddenInputElementComponent } from '../elements/hidden-input-element.component';
import { HTMLInputElementComponent } from '../elements/html-input-element.component';
import { ImgMultiselectElementComponent } from '../elements/img-multiselect-element.component';
import { KvrButtonElementComponent } from '../elements/kvr-button-element.component';
import { LinkElementComponent } from '../elements/link-element.component';
import { LogoElementComponent } from '../elements/logo-element.component';
import { MultiselectElementComponent } from '../elements/multiselect-element.component';
import { PhoneElementComponent } from '../elements/phone-element.component';
import { ProgressbarElementComponent } from '../elements/progressbar-element.component';
import { RadioBtnElementComponent } from '../elements/radio-btn-element.component';
import { RectangleElementComponent } from '../elements/rectangle-element.component';
import { StarRatingElementComponent } from '../elements/star-rating-element.component';
import { TextElementComponent } from '../elements/text-element.component';
import { TimepickerElementComponent } from '../elements/timepicker-element.component';
import { TimerElementComponent } from '../elements/timer-element.component';
import { VideoElementComponent } from '../elements/video-element.component';
import type { WidgetElementComponent, WidgetElementPage } from './widget-element.component';

/**
 * With `never` for the props, classes whose constructors take different props all fit this one
 * type; the price is the cast in `createElement`.
 */
type ElementClass = new (props: never, index: number, page: WidgetElementPage) => WidgetElementComponent;

/** Who draws what; kinds that aren't here are left out of a widget. */
export const ELEMENTS: Readonly<Record<WidgetElementType, ElementClass>> = {
  logo: LogoElementComponent,
  textInput: TextElementComponent,
  emailInput: TextElementComponent,
  numInput: TextElementComponent,
  button: ButtonElementComponent,
  rectangle: RectangleElementComponent,
  arbitraryText: ArbitraryTextElementComponent,
  close: CancelElementComponent,
  multiselect: MultiselectElementComponent,
  datepicker: DatepickerElementComponent,
  timepicker: TimepickerElementComponent,
  'star-rating': StarRatingElementComponent,
  timer: TimerElementComponent,
  phoneInput: PhoneElementComponent,
  checkbox: CheckboxElementComponent,
  radioBtn: RadioBtnElementComponent,
  'hidden-input': HiddenInputElementComponent,
  textArea: TextElementComponent,
  link: LinkElementComponent,
  video: VideoElementComponent,
  'html-input': HTMLInputElementComponent,
  fileInput: FileElementComponent,
  progressbar: ProgressbarElementComponent,
  imgMultiselect: ImgMultiselectElementComponent,
  kvrButton: KvrButtonElementComponent,
  socials: HTMLInputElementComponent,
};

/**
 * Expects a type that has an entry in the table. For any other, the lookup gives undefined and
 * `new` throws, so kinds that can't be drawn have to be left out before this is called.
 */
export function createElement(
  props: WidgetElementProps,
  index: number,
  page: WidgetElementPage,
): WidgetElementComponent {
  // The subtype counts only together with the type 'checkbox'; on other types it changes nothing
  // here.
  const isGroup = props.elementType === 'checkbox' && props.elementSubtype === 'checkboxGroup';
  const Element = isGroup ? CheckboxGroupElementComponent : ELEMENTS[props.elementType];
  // The cast switches off the check that the props belong to the class, so a wrong pairing in the
  // table shows only at run time.
  return new Element(props as never, index, page);
}
