/** What stands in a JSON text; nothing when it can't be read. */
export function readJson<T>(text: unknown): T | undefined {
  try {
    return (JSON.parse(String(text)) as T | null) ?? undefined;
  } catch {
    return undefined;
  }
}

/** Picture addresses, which many records carry as the JSON text of a list. */
export function readImages(images: unknown): string[] {
  const list = typeof images === 'string' ? readJson(images) : images;
  return Array.isArray(list) ? list.filter((image) => typeof image === 'string' && image) : [];
}
