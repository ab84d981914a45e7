/*
 * Loads the question about unsaved backup codes only when it is needed.
 */
import type { Background } from "@/core/context/Background";

/** @public */
export const twoStep: Background = {
  unfinished: {
    backupCodes: async () => (await import("./unsavedCodes")).askForNewCodes(),
  },
};
