import type { FastifyInstance } from 'fastify';
import { drawPicture } from './album.mts';

/** Drawn pictures at full size, and copies of them in the size that a screen shows. */
export function servePictures(app: FastifyInstance): void {
  const send = (name: string, fit?: Fit) => {
    const picture = drawPicture(name);
    return picture && (fit ? resized(picture, fit) : picture);
  };

  app.get<{ Params: { name: string } }>('/pictures/:name', async ({ params }, reply) => {
    const picture = send(params.name.replace('.svg', ''));
    return picture ? reply.headers(PICTURE).send(picture) : reply.callNotFound();
  });

  app.get<{ Params: { size: string; '*': string } }>('/resize/:size/*', async (request, reply) => {
    const size = /^(\d+)x(\d+)(,fit)?(?:\.\w+)?$/.exec(request.params.size);
    const source = request.params['*'];
    const name = /(?:^|\/)pictures\/([\w-]+)\.svg$/.exec(source)?.[1];
    const upload = /\/uploads\/[\w.-]+$/.exec(source)?.[0];
    if (upload) return reply.redirect(upload);
    const picture =
      size &&
      name &&
      send(name, {
        width: +size[1],
        height: +size[2],
        isWhole: Boolean(size[3]),
      });
    return picture ? reply.headers(PICTURE).send(picture) : reply.callNotFound();
  });
}

const PICTURE = {
  'content-type': 'image/svg+xml; charset=utf-8',
  'cache-control': 'public, max-age=3600',
};

/** Size of a copy; 0 means "as the other side asks". */
interface Fit {
  width: number;
  height: number;
  /** Show all of the picture rather than fill the box. */
  isWhole: boolean;
}

function resized(svg: string, { width, height, isWhole }: Fit): string {
  const [, ownWidth, ownHeight] = /viewBox="0 0 (\d+) (\d+)"/.exec(svg)!.map(Number);
  const ratio = ownWidth / ownHeight;
  const size = {
    width: width || height * ratio || ownWidth,
    height: height || width / ratio || ownHeight,
  };
  const fit = isWhole ? 'xMidYMid meet' : 'xMidYMid slice';
  return svg.replace(
    /^<svg [^>]*?viewBox/,
    `<svg xmlns="http://www.w3.org/2000/svg" width="${size.width}" height="${size.height}" preserveAspectRatio="${fit}" viewBox`,
  );
}
