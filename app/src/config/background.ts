import type { Background } from "@/core/context/Background";
import { automation } from "@/modules/automation/background";
import { firmware } from "@/modules/firmware/background";
import { localControl } from "@/modules/local_control/background";
import { nfc } from "@/modules/nfc/background";
import { provisioning } from "@/modules/provisioning/background";
import { twoStep } from "@/modules/two_step/background";

/** The features that do something besides their pages. */
export const background: readonly Background[] = [
  automation,
  firmware,
  localControl,
  nfc,
  provisioning,
  twoStep,
];
