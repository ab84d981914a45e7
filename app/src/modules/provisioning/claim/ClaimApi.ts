import type { OrvantaClient } from "@kestrin/client";
import { S } from "@/generated/S";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { fetchDevices } from "@/utils/services/brand/lookUps";
import { failureOf, mayBeDone } from "@/utils/services/failure/failureOf";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import type { ClaimKeys } from "../SetUpRequest";

interface Servers {
  readonly backend: KestrinBackend;
  readonly client: OrvantaClient;
}

/** @public */
export const ClaimApi = {
  /** Adds a device to the user's company, and says whether it wasn't there yet. Its code works once. */
  async claim({ backend, client }: Servers, { deviceName, deviceSecretKey }: ClaimKeys) {
    try {
      await backend.post("/api/claim", { deviceName, secretKey: deviceSecretKey });
      return true;
    } catch (error) {
      if (failureOf(error).status !== 409 && !mayBeDone(error)) throw error;
      // It was only moved to another network, or the reply to this or an earlier try got lost. Else it is somebody else's.
      const found = await fetchDevices(client, { search: deviceName });
      if (!found.some(({ code }) => code === deviceName)) throw error;
      return mayBeDone(error);
    }
  },

  /** The session has ended. That says nothing of the device, which waits for its user to come back. */
  isSignedOut: (error: unknown) => failureOf(error).status === 401,

  /**
   * The user may not, the device is somebody else's, the code is spent, or a wall wants its PIN. Anything else may not be
   * online yet.
   */
  isFinal(error: unknown) {
    const { kind, status = 0 } = failureOf(error);
    return kind === "held" || [402, 403, 409, 410].includes(status);
  },

  why: (error: unknown) => whyNotDone(error, S.claimLabelFailed, { 409: S.claimTaken }),
};
