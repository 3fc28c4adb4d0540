/** A picture, or the canvas it was drawn on. */
type Picture = HTMLImageElement | HTMLCanvasElement;
type Task = (release: () => void) => void;

/** What web views allow a single canvas. */
const MAX_AREA = 5_000_000;
const MAX_SIDE = 4096;

/** Starts tasks in order, at most `capacity` at a time; each says when its place is free again. */
export function taskQueue(capacity: number): (task: Task) => void {
  const waiting: Task[] = [];
  let running = 0;
  const release = () => {
    const next = waiting.shift();
    if (next) {
      next(release);
    } else {
      running--;
    }
  };
  return (task) => {
    if (running < capacity) {
      running++;
      task(release);
    } else {
      waiting.push(task);
    }
  };
}

export const resizeQueue = taskQueue(1);

/** Loads a picture; rejects with its element. */
export function imageLoader(address: string): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    const picture = new Image();
    picture.onload = () => resolve(picture);
    picture.onerror = () => reject(picture);
    picture.src = address;
  });
}

/** Shrinks a picture file to a width; a picture that is no wider comes back as it is. */
export function resizeFile(file: Blob, width: number): Promise<Picture> {
  return new Promise((resolve, reject) => {
    resizeQueue((release) => {
      // The queue only keeps the order in which pictures start.
      release();
      const address = URL.createObjectURL(file);
      imageLoader(address)
        .finally(() => URL.revokeObjectURL(address))
        .then((picture) => resize(picture, width, Math.round((width * picture.height) / picture.width)))
        .then(resolve, reject);
    });
  });
}

/** Halves a picture until it has the given size: one big step would lose its fine lines. */
export async function resize(source: Picture, width: number, height: number): Promise<Picture> {
  await nextTurn();
  let picture = protect(source);
  const steps = Math.ceil(Math.log2(picture.width / width));
  let [stepWidth, stepHeight] = [width * 2 ** (steps - 1), height * 2 ** (steps - 1)];
  for (let step = 0; step < steps; step++) {
    await nextTurn();
    picture = redraw(picture, stepWidth, stepHeight);
    [stepWidth, stepHeight] = [Math.round(stepWidth / 2), Math.round(stepHeight / 2)];
  }
  return picture;
}

/** Fits a picture into what a canvas may hold. */
export function protect(picture: Picture): Picture {
  const ratio = Math.max(picture.width, picture.height) / Math.min(picture.width, picture.height);
  let maxWidth = Math.floor(Math.sqrt(MAX_AREA * ratio));
  let maxHeight = Math.floor(MAX_AREA / Math.sqrt(MAX_AREA * ratio));
  if (maxWidth > MAX_SIDE) {
    [maxWidth, maxHeight] = [MAX_SIDE, Math.round(MAX_SIDE / ratio)];
  }
  return picture.width > maxWidth ? redraw(picture, maxWidth, maxHeight) : picture;
}

function redraw(picture: Picture, width: number, height: number): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width, height });
  canvas.getContext('2d')!.drawImage(picture, 0, 0, width, height);
  free(picture);
  return canvas;
}

/** Web views keep the memory of a picture or canvas for as long as it has a size. */
function free(picture: Picture): void {
  if (picture instanceof HTMLImageElement) {
    picture.src = '';
  }
  Object.assign(picture, { width: 1, height: 1 });
}

function nextTurn(): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve));
}

Object.assign(globalThis, { taskQueue, resizeQueue, imageLoader, resizeFile, resize, protect });
