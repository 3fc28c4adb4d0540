/*
 * Checks the resizer without real drawing or loading: a fake canvas context records the size of
 * each redraw, and a fake `src` setter makes loading fail. The queue is tested by itself with
 * hand-held releases.
 */
import { resize, resizeFile, taskQueue } from './image-resizer';

beforeEach(() => {
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue({
    drawImage: (_picture: unknown, _x: number, _y: number, width: number, height: number) =>
      drawn.push(`${width}x${height}`),
  } as never);
  drawn.length = 0;
});

const drawn: string[] = [];

it.each([
  [4000, 1000, 1000, ['2000x500', '1000x250']],
  [1500, 400, 1000, ['1000x267']],
  [1000, 500, 1000, []],
  [400, 200, 1000, []],
  [6000, 4000, 1000, ['2738x1825', '2000x1334', '1000x667']],
])('scales a picture of %i × %i to a width of %i in steps', async (width, height, to, steps) => {
  // 6000 × 4000 is over the canvas area, so it is first drawn at 2738 × 1825; log2(2.738) rounded
  // up then gives two steps, 2000 and 1000 wide.
  const picture = Object.assign(new Image(), { width, height });
  const result = await resize(picture, to, Math.round((to * height) / width));
  expect(drawn).toEqual(steps);
  // With nothing to redraw, the very same element comes back, not a copy.
  expect(result === picture).toBe(!steps.length);
});

it('refuses a file that is no picture and frees its address', async () => {
  URL.createObjectURL = () => 'blob:1';
  URL.revokeObjectURL = vi.fn();
  vi.spyOn(Image.prototype, 'src', 'set').mockImplementation(function (this: HTMLImageElement) {
    setTimeout(() => this.onerror?.(new Event('error')));
  });
  await expect(resizeFile(new Blob(['text']), 100)).rejects.toBeInstanceOf(HTMLImageElement);
  expect(URL.revokeObjectURL).toHaveBeenCalledWith('blob:1');
});

it('starts waiting tasks in their order as places become free', () => {
  const submit = taskQueue(1);
  const started: number[] = [];
  const releases: (() => void)[] = [];
  for (const task of [1, 2, 3]) {
    submit((release) => {
      started.push(task);
      releases.push(release);
    });
  }
  expect(started).toEqual([1]);
  releases[0]!();
  // This release exists only because the first one started task 2 synchronously.
  releases[1]!();
  expect(started).toEqual([1, 2, 3]);
});
