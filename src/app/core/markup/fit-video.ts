/** An embedded player as wide as the screen, its height by the picture's ratio (width by height). */
export function fitVideo(markup: string, width: number, ratio: number | null | undefined): string {
  return markup
    .replace(/width="\d+"/, `width="${width}"`)
    .replace(/height="\d+"/, `height="${Math.round(width / (Number(ratio) || 1))}"`);
}
