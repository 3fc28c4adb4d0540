/*
 * Turns raw widget settings into complete `WidgetProps`. `readSettings` first brings lists, flags
 * and numbers into one form; then the widget's own style is filled from `STYLE`, and that result
 * is the base from which pages fill theirs. Elements of unknown kinds are dropped, the others get
 * their defaults and a page. The helpers at the end do the merging: `complete` lays given fields
 * over usual ones, `numbers` does so for numeric records. They may hand out the default object
 * itself, so treat the finished props as read-only.
 */
import { KEYFRAMES } from '../animations/keyframes';
import { ELEMENTS } from '../components/element-table';
import { UNIQ_ID } from './constants';
import { isRecord, readNumber, readSettings, type Settings } from './read-settings';
import type {
  PlatformId,
  Border,
  Sides,
  WidgetAnimation,
  WidgetElementProps,
  WidgetPageStyle,
  WidgetProps,
} from './widget-props';

/** Settings as the widget service and the editor keep them: anything but the two ids may be missing. */
export type WidgetSettings = Settings & { hash: string; showId: string | null };

const NO_BORDER: Border = { size: 0, color: 'transparent' };
const INVALID_BORDER: Border = { size: 1, color: 'rgba(255, 0, 0, 1)' };
const SQUARE = { topLeft: 0, topRight: 0, bottomRight: 0, bottomLeft: 0 };
const TEXT = {
  name: '',
  type: '',
  label: '',
  textAlign: '',
  textColor: '',
  backgroundColor: '',
  fontSize: 14,
  fontWeight: 400,
  fontFamily: '',
};

/** Completes the settings once, so that no page and no element has to ask what is there. */
export class WidgetTransformationService {
  /**
   * The two ids are taken out before the reading, because `readSettings` drops null and a null
   * `showId` has to survive.
   */
  transformWidget({ hash, showId, ...own }: WidgetSettings): WidgetProps {
    const settings = readSettings(own);
    const style = completeStyle(settings);
    const pages = records(settings['pages']);
    const onlyPage = `${UNIQ_ID}-page`;
    // Ids are compared as texts from here on, so a page 3 and an element with `pageId` "3" belong
    // together. A widget without pages gets a single made-up one.
    const pageIds = pages.length ? pages.map(({ id }) => String(id)) : [onlyPage];
    // Looks at own keys, so that an inherited name such as "toString" doesn't pass for a kind.
    const elements = records(settings['elementsProps']).filter(({ elementType }) =>
      Object.hasOwn(ELEMENTS, String(elementType)),
    );
    // With page 1 alone, elements on pages 1 and 9 keep their ids and the second isn't drawn on
    // page 1. If both name page 9, nothing is placed and both move to page 1.
    const isAnyPlaced = elements.some(({ pageId }) => pageIds.includes(String(pageId)));
    return {
      hash,
      showId,
      ...style,
      pages: pages.length
        ? pages.map((page) => ({
            ...completeStyle(page, style),
            id: String(page['id']),
            title: String(page['title'] ?? ''),
          }))
        : [{ ...style, id: onlyPage, title: onlyPage }],
      elementsProps: elements.map((element) => ({
        ...completeElement(element),
        // Whoever names no page means the first. What a deleted page has left behind stays unseen, unless it is all.
        pageId: String((isAnyPlaced && element['pageId']) || pageIds[0]),
      })),
      logoEnabled: settings['logoEnabled'] !== false,
      kvrOrganizationId: settings['kvrOrganizationId'] as PlatformId | undefined,
    };
  }
}

/**
 * Also the base for the widget itself. `sides` and `completeAnimation` can be called above their
 * text because function declarations are hoisted; a constant they came to use would have to stand
 * above this line.
 */
const STYLE: WidgetPageStyle = {
  margins: sides(null, 0),
  position: { vertical: 'center', horizontal: 'center' },
  overlay: { use: false, color: '', clickable: false },
  animationMode: '',
  animation: completeAnimation(null),
};

/** What a page leaves out, it takes from its widget. */
function completeStyle(own: Settings, base = STYLE): WidgetPageStyle {
  // Position and overlay merge field by field, whereas margins and animation are replaced as a
  // whole. A page with only a top margin of 10 gets 0 on its other sides, even if the widget has
  // 20 there.
  const { margins, position, overlay, animationMode, animation } = own;
  return {
    margins: margins ? sides(margins, 0) : base.margins,
    position: complete(base.position, position),
    overlay: complete(base.overlay, overlay),
    animationMode: String(animationMode || base.animationMode),
    animation: animation ? completeAnimation(animation) : base.animation,
  };
}

/**
 * The whole element is spread first, so fields special to one kind, such as `textContent`, pass
 * through untouched. The lines after it must stay below, since they replace raw values with
 * completed ones. `pageId` is settled by the caller.
 */
function completeElement(element: Settings): WidgetElementProps {
  return {
    ...complete(TEXT, element),
    ...(element['elementType'] === 'textArea' && { textColor: String(element['color'] ?? '') }),
    id: String(element['id']),
    required: complete({ use: false, message: '' }, element['required']),
    size: numbers({ width: 0, height: 0 }, element['size']),
    position: numbers({ left: 0, top: 0 }, element['position']),
    corners: numbers(SQUARE, element['corners']),
    visibility: element['hidden'] ? 'hidden' : element['visibility'] || 'visible',
    animation: completeAnimation(element['animation']),
    sourceElementId: String(element['sourceElementId'] ?? '').trim(),
    border: complete(NO_BORDER, element['border']),
    invalidBorder: complete(INVALID_BORDER, element['invalidBorder']),
    paddingsProps: sides(element['paddingsProps'], 2),
    icon: completeIcon(element['icon']),
  } as WidgetElementProps;
}

/** A kind that we don't know would leave the widget unseen. */
function completeAnimation(own: unknown): WidgetAnimation {
  // `readSettings` doesn't know these durations as numbers and leaves them as texts; `numbers`
  // makes "300" into 300.
  const { appearance, disappearance } = complete({ appearance: '', disappearance: '' }, own);
  const kind = (name: string) => (Object.hasOwn(KEYFRAMES, name) ? name : 'none');
  const times = {
    appearanceDuration: 0,
    appearanceDelay: 0,
    disappearanceDuration: 0,
    disappearanceDelay: 0,
  };
  return { ...numbers(times, own), appearance: kind(appearance), disappearance: kind(disappearance) };
}

/** Close elements name their glyph without the rest. */
function completeIcon(icon: unknown): WidgetElementProps['icon'] {
  return typeof icon === 'string'
    ? { class: `zentor-${icon}`, position: 'none' }
    : complete({ class: '', position: 'none' }, icon);
}

function sides(own: unknown, usual: number): Sides {
  return numbers({ top: usual, right: usual, bottom: usual, left: usual }, own);
}

/** The record with all that the settings say instead. */
function complete<T extends object>(usual: T, own: unknown): T {
  // Without a record of its own, the caller gets `usual` itself and not a copy: elements without a
  // border share `NO_BORDER`.
  return isRecord(own) ? { ...usual, ...own } : usual;
}

/** The same for a record of numbers. */
function numbers<T extends Record<string, number>>(usual: T, own: unknown): T {
  // Keeps just the keys of `usual`. A missing key takes its usual value, but one that is there and
  // can't be read becomes 0.
  const given = complete(usual, own);
  return Object.fromEntries(Object.keys(usual).map((key) => [key, readNumber(given[key]) ?? 0])) as T;
}

function records(list: unknown): Settings[] {
  return Array.isArray(list) ? list.filter(isRecord) : [];
}
