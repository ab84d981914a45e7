/** @public Whether a device of this model is a wall panel, which has a console of its own. */
export const isPanelModel = (model: string | undefined): boolean =>
  model === "KESTRIN-Q" || model === "KESTRIN-DISPLAY";
