/*
 * Takes reviews of cafes, lists them back and stores the photos attached to them. A photo is
 * uploaded first and gets an id; the review then refers to it by that id, and /uploads serves the
 * file. PICTURE ties the three steps together, since upload, review and download all check ids
 * against it.
 */
import multipart from '@fastify/multipart';
import type { FastifyInstance } from 'fastify';
import { randomUUID } from 'node:crypto';
import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { buyerOf, list, Refusal, text, type Endpoints } from '../call.mts';
import { salePoint } from '../data/places.mts';
import { localTime } from '../dates.mts';
import type { Store } from '../state/store.mts';

export const feedback: Endpoints = {
  'send-brand-rating-with-image': (call) => {
    const { body } = call;
    const buyer = buyerOf(call);
    const rating = Number(body.rating);
    // Written as a negation so that NaN is refused as well: a missing or non-numeric rating fails
    // both comparisons.
    if (!(rating >= 1 && rating <= 5)) {
      throw new Refusal('Поставьте оценку');
    }
    const purchase = buyer.purchases.find(({ id }) => id === text(body.purchase_id));
    const date = new Date().toISOString();
    const message = text(body.message).slice(0, 1000);
    const images = list(body.images).map(text);
    // An empty list passes, so photos are optional. Only the form of an id is checked here, not
    // whether its file exists.
    if (!images.every((id) => PICTURE.test(id))) {
      throw new Refusal('Картинка не найдена');
    }
    const sale_point_id = text(body.sale_point_id) || purchase?.sale_point_id || '';
    buyer.reviews.unshift({ date, sale_point_id, rating, message, images });
    // The review also joins the message list, newest first. It is stored as read, since guests
    // don't need a notice about their own words.
    buyer.messages.unshift({
      id: randomUUID(),
      created_at: date,
      read: true,
      message,
      rating,
      images: JSON.stringify(
        images.map((id) => ({
          src: `/uploads/${id}`,
          width: 640,
          height: 640,
        })),
      ),
    });
  },

  'get-brand-rating-list': (call) => ({
    rating_list: buyerOf(call).reviews.map(({ date, sale_point_id, rating, message }) => ({
      date: localTime(date),
      sale_poin_name: salePoint(sale_point_id)?.name ?? '',
      rating,
      message,
    })),
  }),

  'update-quality-review': (call) => void buyerOf(call),
  'send-feedback-to-store': () => {},
};

/**
 * A name is 36 hex digits or hyphens, the length of a UUID, and one of four extensions. It can't
 * hold a slash, so joined to the uploads folder it names an entry directly inside.
 */
const PICTURE = /^[0-9a-f-]{36}\.(?:png|jpeg|webp|gif)$/;

/** Photos that guests attach to a review. */
export async function serveUploads(app: FastifyInstance, store: Store): Promise<void> {
  await app.register(multipart, {
    limits: { fileSize: 15 * 1024 * 1024, files: 1 },
  });
  const fileOf = (id: string) => join(store.folder, 'uploads', id);

  app.post('/api/upload-image', async (request) => {
    const file = await request.file();
    // The extension is the rest of the MIME type, so image/jpeg gives ".jpeg". Without a file it
    // becomes ".undefined", and "svg+xml" doesn't fit either, so the pattern refuses both.
    const id = `${randomUUID()}.${file?.mimetype.replace('image/', '')}`;
    if (!file || !PICTURE.test(id)) {
      return { success: false, error_description: 'Это не картинка' };
    }
    // writeFile doesn't create folders, so uploads has to exist in the store's folder by now.
    await writeFile(fileOf(id), await file.toBuffer());
    return { success: true, imageId: id };
  });

  app.get<{ Params: { id: string } }>('/uploads/:id', async ({ params: { id } }, reply) => {
    if (!PICTURE.test(id)) {
      return reply.callNotFound();
    }
    const picture = await readFile(fileOf(id)).catch(() => undefined);
    if (!picture) {
      return reply.callNotFound();
    }
    // The extension was cut from an image MIME type at upload, so putting "image/" before it
    // restores that type.
    return reply.type(`image/${id.split('.')[1]}`).send(picture);
  });
}
