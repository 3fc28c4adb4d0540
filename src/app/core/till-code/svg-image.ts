/** Markup of an image that shows the given drawing. */
export function svgImage(
  svg: string,
  { width, height, alt }: { width: number; height: number; alt: string },
): string {
  const source = `data:image/svg+xml,${encodeURIComponent(svg)}`;
  return `<img src="${source}" width="${width}" height="${height}" alt="${alt}">`;
}
