import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { failureOf } from "@/utils/services/failure/failureOf";
import type { ClaimKeys } from "../SetUpRequest";

/** @public */
export const ClaimApi = {
  /** Adds a device to the user's company. Its code works once. */
  async claim(backend: KestrinBackend, { deviceName, deviceSecretKey }: ClaimKeys) {
    await backend.post("/api/claim", { deviceName, secretKey: deviceSecretKey });
  },

  isAlreadyOurs: (error: unknown) => failureOf(error).status === 409,

  /** The session has ended. That says nothing of the device, which waits for its user to come back. */
  isSignedOut: (error: unknown) => failureOf(error).status === 401,

  /** The user may not, or the code is spent. Anything else can be a device that isn't online yet. */
  isFinal: (error: unknown) => [402, 403, 410].includes(failureOf(error).status ?? 0),
};
