import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import type { ClaimKeys } from "../SetUpRequest";

const statusOf = (error: unknown) => (error instanceof KestrinBackendException ? error.status : undefined);

/** @public */
export const ClaimApi = {
  /** Adds a device to the user's company. Its code works once. */
  async claim(backend: KestrinBackend, { deviceName, deviceSecretKey }: ClaimKeys) {
    await backend.post("/api/claim", { deviceName, secretKey: deviceSecretKey });
  },

  isAlreadyOurs: (error: unknown) => statusOf(error) === 409,

  /** The session has ended. That says nothing of the device, which waits for its user to come back. */
  isSignedOut: (error: unknown) => statusOf(error) === 401,

  /** The user may not, or the code is spent. Anything else can be a device that isn't online yet. */
  isFinal: (error: unknown) => [402, 403, 410].includes(statusOf(error) ?? 0),
};
