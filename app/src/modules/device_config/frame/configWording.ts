import { S } from "@/generated/S";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";

/** `offline` is the page's own sentence for a device that is away. */
export const whyNotRead = (error: unknown, offline = S.dcOffline) =>
  whyNotDone(error, offline, { away: offline });

interface Sentences {
  /** For a device that refuses without a reason. */
  readonly refused?: string | undefined;
  readonly failed?: string;
}

export const whyNotSaved = (
  error: unknown,
  { refused = S.dcRefused, failed = S.dcSaveFailed }: Sentences = {},
) => whyNotDone(error, failed, { away: failed, device: (_, said) => said || refused });
