/** One of the organizations that a build can serve. */
export interface Organization {
  id: string;
  name: string;
  countryCode: string;
}
