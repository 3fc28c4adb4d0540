import { InputElementComponent } from '../components/input-element.component';
import { familyOf } from '../components/widget-element.component';
import { make, px } from '../core/dom';
import type { WidgetDataEntry, WidgetElementProps } from '../core/widget-props';

interface FilePartLook {
  text?: string;
  fontFamily?: string;
  fontSize?: number;
  fontWeight?: string;
  backgroundColor?: string;
  textColor?: string;
}

interface FileProps extends WidgetElementProps {
  file: {
    /** With their dot: ".pdf"; without any, all are taken. */
    formats?: string[];
    button?: FilePartLook;
    hint?: FilePartLook;
    /** "multiple" allows several at once. */
    fileCnt?: string;
  };
}

const MAX_FILES = 10;

/** Takes files and reads each into a data URL; as long as that takes, the element isn't valid. */
export class FileElementComponent extends InputElementComponent<FileProps> {
  private readonly field = make('input', 'file__input');
  private readonly hint = make('div', 'file__hint');
  /** One text for each chosen file; null while it is being read, "" when it couldn't be. */
  private contents: (string | null)[] = [];
  /** Places that were reported once are emptied by a smaller choice, never dropped. */
  private places = 1;

  override getElementInput(): HTMLInputElement {
    return this.field;
  }

  getValue(): string[] {
    return this.contents.map((content) => content ?? '');
  }

  override getData(): WidgetDataEntry[] {
    return Array.from({ length: this.places }, (_, place) => ({
      id: `${this.inputId}_${place}`,
      type: this.props.name,
      value: this.contents[place] ?? '',
    }));
  }

  /** Files that are still being read are no fault, but can't be sent yet. */
  override getValid(): boolean {
    return super.getValid() && (!this.isVisible() || !this.contents.includes(null));
  }

  protected createElementContent(): HTMLElement {
    const { formats = [], button = {}, hint = {}, fileCnt } = this.props.file;
    this.setFieldAttributes(this.field);
    this.field.type = 'file';
    this.field.accept = formats.join();
    this.field.multiple = fileCnt === 'multiple';
    this.field.ariaLabel = button.text ?? 'Файл';
    this.hint.textContent = hint.text ?? '';
    const words = make('div', 'file__button', button.text);
    stylePart(words, button);
    stylePart(this.hint, hint);
    this.listen(this.field, 'click', () => this.markInputAsTouched());
    this.listen(this.field, 'change', () => void this.readFiles([...(this.field.files ?? [])]));
    return make('div', 'file', words, this.hint, this.field);
  }

  protected override setElementStyles(): void {
    super.setElementStyles();
    this.setFrame();
  }

  protected override findFault(): string | null {
    const files = [...(this.field.files ?? [])];
    const { formats = [] } = this.props.file;
    const { use, message } = this.props.required;
    if (use && !files.length) {
      return message;
    }
    if (files.length > MAX_FILES) {
      return `Количество файлов не должно превышать ${MAX_FILES}`;
    }
    if (formats.length && files.some(({ name }) => !formats.includes(`.${name.split('.').pop()}`))) {
      return `Разрешенные форматы файлов: ${formats.map((format) => format.slice(1).toUpperCase()).join(', ')}`;
    }
    return this.contents.includes('') ? message : null;
  }

  private async readFiles(files: File[]): Promise<void> {
    this.hint.textContent = files[0]?.name ?? this.props.file.hint?.text ?? '';
    const contents = files.map((): string | null => null);
    this.contents = contents;
    this.places = Math.max(this.places, files.length);
    this.onChange();
    await Promise.all(
      files.map(async (file, place) => {
        contents[place] = await readAsDataUrl(file);
      }),
    );
    // Another choice may have taken the place of this one.
    if (this.contents === contents && !this.page.widget.signal.aborted) {
      this.onChange();
    }
  }
}

function stylePart(node: HTMLElement, look: FilePartLook): void {
  const { fontFamily, fontSize, fontWeight, backgroundColor, textColor } = look;
  Object.assign(node.style, {
    fontFamily: familyOf(fontFamily),
    fontSize: fontSize && px(fontSize),
    fontWeight,
    backgroundColor,
    color: textColor,
  });
}

function readAsDataUrl(file: File): Promise<string> {
  return new Promise((resolve) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => resolve('');
    reader.readAsDataURL(file);
  });
}
