/** The settings of a widget as the engine reads them: complete, whatever the widget service left out. */
export interface WidgetProps extends WidgetPageStyle {
  hash: string;
  showId: string | null;
  pages: WidgetPageProps[];
  elementsProps: WidgetElementProps[];
  logoEnabled: boolean;
  kvrOrganizationId?: PlatformId;
}

/** The platform gets its ids back as it has written them. */
export type PlatformId = number | string;

/** How a page lies on the screen and how it comes and goes. */
export interface WidgetPageStyle {
  margins: Sides;
  position: { vertical: 'top' | 'center' | 'bottom'; horizontal: 'left' | 'center' | 'right' };
  overlay: { use: boolean; color: string; clickable: boolean };
  /** "widgetElements" moves the elements one by one, anything else the page as a whole. */
  animationMode: string;
  animation: WidgetAnimation;
}

export interface WidgetPageProps extends WidgetPageStyle {
  id: string;
  title: string;
}

export interface Sides {
  top: number;
  right: number;
  bottom: number;
  left: number;
}

/** Kinds are names of `KEYFRAMES` or "none", times are milliseconds. */
export interface WidgetAnimation {
  appearance: string;
  appearanceDuration: number;
  appearanceDelay: number;
  disappearance: string;
  disappearanceDuration: number;
  disappearanceDelay: number;
}

/**
 * "basic" pops up, "static" is embedded in an element of the host page, "test" is an editor's preview
 * and "image" the first page alone, for a picture of it.
 */
export type WidgetModeType = 'basic' | 'image' | 'test' | 'static';

export type WidgetElementType =
  | 'logo'
  | 'textInput'
  | 'emailInput'
  | 'numInput'
  | 'button'
  | 'rectangle'
  | 'arbitraryText'
  | 'close'
  | 'multiselect'
  | 'datepicker'
  | 'timepicker'
  | 'star-rating'
  | 'timer'
  | 'phoneInput'
  | 'checkbox'
  | 'radioBtn'
  | 'hidden-input'
  | 'textArea'
  | 'link'
  | 'video'
  | 'html-input'
  | 'fileInput'
  | 'progressbar'
  | 'imgMultiselect'
  | 'kvrButton'
  | 'socials';

/** What the elements of all kinds have in common; lengths are pixels, colours and fonts CSS values. */
export interface WidgetElementProps {
  id: string;
  elementType: WidgetElementType;
  elementSubtype?: string;
  pageId: string;
  /** Of an input: what it asks for, such as "email" or "firstName". */
  name: string;
  type: string;
  /** What buttons, close icons and timers tell of themselves. */
  label: string;
  required: { use: boolean; message: string };
  size: { width: number; height: number };
  position: { left: number; top: number };
  corners: { topLeft: number; topRight: number; bottomRight: number; bottomLeft: number };
  boxShadow?: { offsetX: number; offsetY: number; blurRadius: number; spreadRadius: number; color: string };
  visibility: string;
  animation: WidgetAnimation;
  defaultValue?: unknown;
  /** Element whose value this one takes over when its page is shown. */
  sourceElementId: string;
  tooltip?: WidgetTooltip;
  zIndex?: number;
  elementActionHover?: WidgetHoverAction;

  textAlign: string;
  textColor: string;
  backgroundColor: string;
  fontSize: number;
  fontWeight: string | number;
  fontFamily: string;
  border: Border;
  invalidBorder: Border;
  paddingsProps: Sides;
  icon: { class: string; position: 'left' | 'right' | 'none' };
}

export interface Border {
  size: number;
  color: string;
}

/** Makes an element the tooltip of another one of its page. */
export interface WidgetTooltip {
  useAsTooltip: boolean;
  elementId: string;
  position: string;
  manuallyPosition?: boolean;
  manuallyPositionValues?: { top: number; left: number };
}

/** What the caller of the engine gives for a single element. */
export interface WidgetCustomProps {
  id: string;
  dynamicOptions?: unknown[];
  timestamp?: WidgetTimerTimestamp;
}

export interface WidgetTimerTimestamp {
  /** "inTime" names the moment itself, "forAWhile" the length as a time of day. */
  type: 'inTime' | 'forAWhile';
  value: number | string;
}

export interface WidgetAction {
  type: string;
  /** Seconds after which the widget closes by itself. */
  closeAfter?: number | string;
  widgetHash?: string;
  pageId?: string;
  pages?: string[];
  /** Address in which {{12}} stands for the value of element 12. */
  link?: string;
}

export interface WidgetCancelAction {
  type: string;
  /** Widget hash or page id, by the type. */
  next?: string;
  closeAfter?: number | string;
}

export interface WidgetTimerEndAction {
  type: string;
  widgetHash?: string;
  pageId?: string;
  needTrack?: boolean;
}

export interface WidgetHoverAction {
  type: string;
  endpoint?: string;
  widgetHash?: string;
  pageId?: string;
}

/** One collected value. */
export interface WidgetDataEntry {
  id: string;
  type: string;
  value: unknown;
}

/** The widget that follows a closed one. */
export interface NextWidget {
  hash: string;
  pageId?: string;
}

/** A game that the widget belongs to: its show, and the page that ends it. */
export interface WidgetGamification {
  gamification_id?: string;
  id?: string;
}
