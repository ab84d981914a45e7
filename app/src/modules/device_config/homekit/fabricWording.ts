/*
 * Chooses words and colours for the smart-home bridge from its JSON: `fabric` decides between two
 * vocabularies, and `homekit_status` decides the state, whose paired label comes from the chosen
 * vocabulary.
 */
import type { JsonObject } from "@kestrin/client";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { cfgInt } from "../frame/values";

/**
 * A missing bridge or another `fabric` counts as HomeKit.
 */
export const isMatter = (bridge: JsonObject | undefined) => bridge?.["fabric"] === "matter";

/** The same things have other names in Matter than in HomeKit. */
export const fabricWords = (bridge: JsonObject | undefined) =>
  isMatter(bridge)
    ? {
        name: "Matter",
        paired: S.dhkCommissioned,
        code: S.dhkMatterCode,
        unpair: S.dhkRemoveReboot,
        question: { title: S.dhkRemoveTitle, message: S.dhkRemoveMsg },
      }
    : {
        name: "HomeKit",
        paired: S.dhkPaired,
        code: S.dhkHomekitCode,
        unpair: S.dhkUnpairReboot,
        question: { title: S.dhkUnpairTitle, message: S.dhkUnpairMsg },
      };

export const pairingState = (bridge: JsonObject) => {
  // Status 2 with `fabric: "matter"` gives the Matter word for paired. A missing or unknown
  // status, such as 5, shows as stopped.
  switch (cfgInt(bridge["homekit_status"])) {
    case 2:
      return { label: fabricWords(bridge).paired, color: Ks.palette.success };
    case 1:
      return { label: S.dhkReady, color: Ks.palette.warning };
    default:
      return { label: S.cmStopped, color: "var(--ks-text-lo)" };
  }
};
