import { createStore } from "zustand/vanilla";
import { S } from "@/generated/S";
import { nfcReader, type NfcReader, type NfcTag } from "@/platform/radios/nfc";
import { perStay } from "@/utils/services/account/perStay";
import { passedSince } from "@/utils/passedSince";
import { sameJson } from "@/utils/sameJson";
import { actionIn, messageSize, recordOf, type KestrinNfcAction } from "./KestrinNfcAction";

/** After writing, the phone detects the same tag again, because it still lies there. */
const liesThereFor = 3000;

const wordsOf = (error: unknown) => (error instanceof Error ? error.message : String(error));

/** Why the action could not be written, or undefined if it was. */
const writeTo = async (tag: NfcTag, action: KestrinNfcAction) => {
  if (!tag.isWritable) return S.nfwNotWritable;
  const record = recordOf(action);
  if (tag.maxSize !== undefined && tag.maxSize < messageSize(record)) return S.nfwTooSmall;
  return tag.write(record).then(
    () => undefined,
    (error: unknown) => S.nfwWriteFailedE(wordsOf(error)),
  );
};

/** The phone's only NFC session: it either reads tags on any page, or waits for a tag to write. */
export class NfcService {
  static readonly instance = perStay((_: object, stay) => {
    const service = new NfcService(nfcReader);
    stay.addEventListener("abort", () => service.disableBackground());
    return service;
  });

  /** Whether tags are read in the background. */
  readonly isReading = createStore(() => false);
  readonly #reader: NfcReader;
  #session: AbortController | undefined;
  #written: { readonly action: KestrinNfcAction; readonly at: number } | undefined;

  constructor(reader: NfcReader) {
    this.#reader = reader;
  }

  isAvailable(): Promise<boolean> {
    return this.#reader.isAvailable().catch(() => false);
  }

  /** Resolves to whether it is on now. */
  async enableBackground(onAction: (action: KestrinNfcAction) => unknown): Promise<boolean> {
    if (this.isReading.getState()) return true;
    const session = this.#takeOver();
    const onTag = ({ records }: NfcTag) => {
      const action = actionIn(records);
      if (action && !this.isJustWritten(action)) onAction(action);
    };
    try {
      if (!(await this.isAvailable())) return false;
      await this.#reader.read(S.nfwListening, onTag, session.signal);
    } catch {
      session.abort();
    }
    if (session.signal.aborted) return false;
    this.isReading.setState(true, true);
    return true;
  }

  /** Also cancels the wait for a tag to write. */
  disableBackground() {
    this.isReading.setState(false, true);
    this.#session?.abort();
  }

  /** Writes to the first tag that is found. Resolves to a message for a failure, or undefined if it was written. */
  async writeTag(action: KestrinNfcAction): Promise<string | undefined> {
    const session = this.#takeOver();
    const { signal } = session;
    try {
      if (!(await this.isAvailable())) return S.nfwUnavailable;
      const tag = await new Promise<NfcTag | undefined>((resolve, reject) => {
        if (signal.aborted) return resolve(undefined);
        signal.addEventListener("abort", () => resolve(undefined));
        this.#reader.read(S.nfwHoldBlank, resolve, signal).catch(reject);
      });
      const problem = tag ? await writeTo(tag, action) : S.nfwWriteFailed;
      if (problem === undefined) this.#written = { action, at: Date.now() };
      return problem;
    } catch (error) {
      return S.nfwStartFailed(wordsOf(error));
    } finally {
      session.abort();
    }
  }

  /** True if it was written a moment ago, so nobody has tapped it yet. */
  isJustWritten(action: KestrinNfcAction): boolean {
    const { action: written, at } = this.#written ?? {};
    return at !== undefined && passedSince(at) < liesThereFor && sameJson(written, action);
  }

  #takeOver() {
    this.disableBackground();
    return (this.#session = new AbortController());
  }
}
