export function drawPicture(name: string): string | undefined {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400"><rect width="400" height="400" fill="#f3e2d3"/></svg>`;
}
