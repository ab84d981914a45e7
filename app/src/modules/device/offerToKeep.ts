import { ksConfirm, showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { DeviceSettingsApi } from "./DeviceSettingsApi";

/**
 * @public Offers to store settings that an offline device didn't get. True if they were stored. People get a message
 * either way.
 */
export const offerToKeep = async (
  backend: Pick<KestrinBackend, "get" | "post">,
  deviceId: string,
  section: string,
  data: unknown,
): Promise<boolean> => {
  // The changes are sent in order, so this one overwrites earlier ones to the same section.
  const waiting = await DeviceSettingsApi.waiting(backend, deviceId).catch(() => []);
  const earlier = waiting.filter((change) => change.section === section).length;
  const isWanted = await ksConfirm({
    title: S.kpTitle,
    message: earlier > 0 ? `${S.kpBody}\n\n${S.kpWaiting(earlier)}` : S.kpBody,
    confirmLabel: S.kpKeep,
    cancelLabel: S.kpDontSave,
  });
  if (!isWanted) return false;
  try {
    await DeviceSettingsApi.keep(backend, deviceId, section, data);
    showSnack(S.kpKept);
    return true;
  } catch (error) {
    showSnack(whyNotDone(error, S.kpNotKept));
    return false;
  }
};
