import { UNIQ_ID } from '../core/constants';
import { make, px } from '../core/dom';
import type { WidgetElementProps } from '../core/widget-props';

export interface ChoiceProps extends WidgetElementProps {
  textColor: string;
}

/** How radio buttons and groups of checkboxes are drawn. */
export interface ChoiceLook {
  type: 'radio' | 'checkbox';
  flexDirection?: string;
  spaceBetweenBtn?: number;
  size: number;
  color: string;
  backgroundColor: string;
  checkedColor: string;
  textColor: string;
}

let groups = 0;

/** Radio buttons of one name belong together, across all widgets that are open. */
export function createGroupName(): string {
  return `${UNIQ_ID}-group-${groups++}`;
}

export interface Choice {
  id: string;
  label: string;
  value: string;
}

/** Options as the elements and the host give them; what one doesn't say, its other fields do. */
export function readChoices<Option extends Partial<Choice>>(
  options: readonly Option[] = [],
): (Option & Choice)[] {
  return options.map((option) => {
    const value = String(option.value ?? '') || String(option.label || option.id || '');
    return { ...option, id: String(option.id ?? ''), label: String(option.label ?? value), value };
  });
}

/** The option to begin with: the one of that id, else the first whose id contains it. */
export function findUsual<Option extends Choice>(
  options: readonly Option[],
  id: string | undefined,
): Option | undefined {
  return (
    options.find((option) => id && option.id === id) ?? options.find((option) => id && option.id.includes(id))
  );
}

/** A native input with its words for every option, in a row or one below the other. */
export function createChoices(
  options: readonly { label: string; value: string }[],
  look: ChoiceLook,
): { list: HTMLElement; inputs: HTMLInputElement[] } {
  const name = createGroupName();
  const inputs = options.map(({ value }) =>
    Object.assign(make('input', look.type), { type: look.type, name, value }),
  );
  const labels = options.map(({ label }, index) => make('label', 'choices__option', inputs[index]!, label));
  const list = make('div', 'choices', ...labels);
  Object.assign(list.style, {
    flexDirection: look.flexDirection === 'row' ? 'row' : 'column',
    gap: px(look.spaceBetweenBtn ?? 0),
    color: look.textColor,
  });
  const variables = {
    '--size': px(look.size),
    '--color': look.color,
    '--background': look.backgroundColor,
    '--checked-color': look.checkedColor,
  };
  for (const [variable, value] of Object.entries(variables)) {
    list.style.setProperty(variable, value);
  }
  return { list, inputs };
}
