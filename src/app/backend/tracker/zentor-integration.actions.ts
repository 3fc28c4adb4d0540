/**
 * Carries the new project key to the store, or null for none.
 */
export class SetKey {
  static readonly type = '[ZentorIntegration] Set Key';
  constructor(readonly zentor_project_key: string | null) {}
}
