/** Chosen amounts by modifier id; those of a group stand under the group's id. 0: not wanted. */
export interface ModifiersValue {
  readonly single?: Readonly<Record<string, number>>;
  readonly groups?: Readonly<Record<string, Readonly<Record<string, number>>>>;
}

/** What was chosen from one group of a kit. */
export interface KitChoice {
  /** Id of the product. */
  readonly id: string;
  readonly modifiers: ModifiersValue;
}

/** What a kit is put together from, by the id of the kit's group; null: an optional group left empty. */
export interface KitValue {
  readonly groups: Readonly<Record<string, KitChoice | null>>;
}
