/**
 * Gives types to Leaflet's module build and to style sheets imported as text.
 */
declare module 'leaflet/dist/leaflet-src.esm.js' {
  export * from 'leaflet';
}

declare module '*.css' {
  const text: string;
  export default text;
}
