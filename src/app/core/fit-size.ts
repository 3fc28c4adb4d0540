interface Size {
  width: number;
  height: number;
}

/** Shrinks a size until its largest side fits, keeping its proportions. */
export function fitSize({ width, height }: Size, largestSide: number): Size {
  const scale = Math.min(1, largestSide / Math.max(width, height));
  return { width: width * scale, height: height * scale };
}
