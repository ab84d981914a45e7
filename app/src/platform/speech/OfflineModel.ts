export interface OfflineHearer {
  /** Called while somebody speaks. */
  readonly onPartial: (text: string) => void;
  /** Once for each utterance. */
  readonly onFinal: (text: string) => void;
}

/** A speech model that is loaded. */
export interface OfflineModel {
  /** Opens the microphone until `stopped`. Texts may be empty. */
  listen(hearer: OfflineHearer, stopped: AbortSignal): Promise<void>;
}
