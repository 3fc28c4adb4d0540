import { renderAsync } from '@resvg/resvg-js';
import type { FastifyInstance } from 'fastify';
import { drawPicture, isDish } from './album.mts';
import { cardPicture } from './cards/album.mts';
import type { Drawing } from './shapes.mts';

/** Drawn pictures at full size, and copies of them in the size that a screen shows. */
export function servePictures(app: FastifyInstance): void {
  app.get('/pictures/*', async (request, reply) => {
    const drawing = drawPicture(request.url);
    return drawing ? reply.headers(HEADERS).send(write(drawing)) : reply.callNotFound();
  });

  app.get<{ Params: { size: string; '*': string } }>('/resize/:size/*', async ({ params, url }, reply) => {
    const photo = /\/uploads\/[\w./-]+$/.exec(url)?.[0];
    if (photo) {
      return reply.redirect(photo);
    }
    const [, width, height, fit, format] = /^(\d+)x(\d+)(,fit)?(\.\w+)?$/.exec(params.size) ?? [];
    const drawing = drawPicture(url) ?? cardPicture(params['*']);
    if (!drawing || !width || !height) {
      return reply.callNotFound();
    }
    const copy = write(drawing, { width: +width, height: +height, isWhole: !!fit });
    // Phones scroll past dots more easily than past a hundred drawings.
    return format || isDish(url)
      ? reply.headers({ ...HEADERS, 'content-type': 'image/png' }).send(await toDots(copy))
      : reply.headers(HEADERS).send(copy);
  });
}

const dots = new Map<string, Promise<Buffer>>();

/** Every picture is worked out once. */
function toDots(drawing: string): Promise<Buffer> {
  const known = dots.get(drawing) ?? renderAsync(drawing).then((image) => image.asPng());
  dots.set(drawing, known);
  return known;
}

export const HEADERS = {
  'content-type': 'image/svg+xml; charset=utf-8',
  'cache-control': 'public, max-age=3600',
};

interface Copy {
  /** 0 means "as the other side asks". */
  width: number;
  height: number;
  /** Whether all of the picture has to be seen, rather than the box be filled. */
  isWhole: boolean;
}

export function write(drawing: Drawing, copy?: Copy): string {
  const ratio = drawing.width / drawing.height;
  const width = copy?.width || (copy?.height ? copy.height * ratio : drawing.width);
  const height = copy?.height || width / ratio;
  const fit = copy?.isWhole ? 'meet' : 'slice';
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" ` +
    `viewBox="0 0 ${drawing.width} ${drawing.height}" preserveAspectRatio="xMidYMid ${fit}">` +
    `${drawing.content}</svg>`
  );
}
