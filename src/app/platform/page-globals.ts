/** Values that the start page and its scripts leave on the window for the app. */
export interface PageGlobals {
  /** Id of the organization that this build serves. */
  ORGANIZATION_ID?: string;
  /** JSON text of a list of `Organization`. */
  ORGANIZATIONS?: string;
  ENV?: string;
  APP_VERSION?: string;
  /** Address of the marketing tracker, from the start address. */
  ZENTOR_API_URL?: string;
  /** Address of the backend on a developer's machine. */
  API_URL?: string;
  DEFAULT_API_URL?: string;
  /** What the code on a table says; in a browser it stands in for the camera. */
  TABLE_CODE?: string;
  /** Whether the page is served by a developer's server. */
  LIVERELOAD?: boolean;
  /** Whether this is the public web build, which trusts fewer start parameters. */
  WEB_MO?: boolean;
}

/** The one typed door to these values. */
export const pageGlobals = window as unknown as PageGlobals;
