/** An address as a CSS value; quotes and line ends in it can't end the value. */
export function cssUrl(address: string): string {
  return `url("${address.replace(/["\\\n]/g, encodeURIComponent)}")`;
}
