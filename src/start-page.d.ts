/** What the start page and the environment script leave on `window` before the app runs. */
interface Window {
  ORIGINAL_HREF_LOCATION: string;
  /** JSON text of a list of organizations. */
  ORGANIZATIONS?: string;
  ORGANIZATION_ID?: string;
  ENV?: string;
  APP_VERSION?: string;
  /** Set where the backend's address comes from `API_URL` and not from the device. */
  LIVERELOAD?: boolean;
  API_URL?: string;
  DEFAULT_API_URL?: string;
  ZENTOR_API_URL?: string;
}
