export interface OfflineHearer {
  /** Called while somebody speaks. */
  readonly onPartial: (text: string) => void;
  /** Called once for each utterance. */
  readonly onFinal: (text: string) => void;
}

/** A speech model that is loaded. */
export interface OfflineModel {
  /** Opens the microphone until `stopped` aborts. Texts may be empty. */
  listen(hearer: OfflineHearer, stopped: AbortSignal): Promise<void>;
}
