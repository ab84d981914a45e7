/*
 * Finds the words that people read for categories, templates and failed installs. Known keys get
 * the app's own texts, and unknown categories and templates keep the text that came with them.
 */
import { S } from "@/generated/S";
import { planFull, whyNotDone } from "@/utils/services/failure/whyNotDone";
import type { Template } from "./MarketplaceApi";

/**
 * The map is built on every call, so the texts of `S` are read then and not once at loading.
 */
export const categoryWord = (category: string) =>
  new Map([
    ["lighting", S.mktCatLighting],
    ["security", S.mktCatSecurity],
    ["climate", S.mktCatClimate],
    ["energy", S.mktCatEnergy],
    ["agriculture", S.mktCatAgriculture],
    ["industrial", S.mktCatIndustrial],
    ["scenes", S.mktCatScenes],
  ]).get(category) ?? category;

/**
 * Each pair is read by position, so the name must stay before the description.
 */
const builtIn = () =>
  new Map<string, [name: string, description: string]>([
    ["lights-sunset", [S.mktTLightsSunsetName, S.mktTLightsSunsetDesc]],
    ["lights-bedtime-off", [S.mktTLightsBedtimeOffName, S.mktTLightsBedtimeOffDesc]],
    ["night-intrusion", [S.mktTNightIntrusionName, S.mktTNightIntrusionDesc]],
    ["tamper-alert", [S.mktTTamperAlertName, S.mktTTamperAlertDesc]],
    ["high-temp-warning", [S.mktTHighTempWarningName, S.mktTHighTempWarningDesc]],
    ["morning-pump", [S.mktTMorningPumpName, S.mktTMorningPumpDesc]],
    ["nightly-all-off", [S.mktTNightlyAllOffName, S.mktTNightlyAllOffDesc]],
    ["pf-alert", [S.mktTPfAlertName, S.mktTPfAlertDesc]],
    ["soil-irrigation", [S.mktTSoilIrrigationName, S.mktTSoilIrrigationDesc]],
    ["rain-skip", [S.mktTRainSkipName, S.mktTRainSkipDesc]],
    ["io-fault-notify", [S.mktTIoFaultNotifyName, S.mktTIoFaultNotifyDesc]],
    ["scene-goodnight", [S.mktTSceneGoodnightName, S.mktTSceneGoodnightDesc]],
    ["scene-movie", [S.mktTSceneMovieName, S.mktTSceneMovieDesc]],
  ]);

/** The server only speaks English, so the app translates the templates that it knows. */
export const templateWords = (template: Template) => {
  // A known id replaces both texts together, never just one.
  const [name, description] = builtIn().get(template.id) ?? [template.name, template.description];
  return { name, description };
};

/**
 * Status 402 gets its own wording through `planFull`. Other errors go through `whyNotDone` with
 * the general sentence for a failed install.
 */
export const installWhy = (error: unknown) =>
  whyNotDone(error, S.mktInstallFailed, { 402: planFull(S.mktPlanFull, S.mktInstallFailed) });
