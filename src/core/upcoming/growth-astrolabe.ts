/** The astrolabe. */
export interface StarPlateModel {
  f_getActiveSkillId(camp: number): number[];
}

/**
 * Adds the key for the type checker only; it registers no model at run time.
 */
declare module '../registry/known' {
  interface UpcomingModels {
    f_getStarPlate: StarPlateModel;
  }
}
