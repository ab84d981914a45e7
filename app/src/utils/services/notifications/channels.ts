import { S } from "@/generated/S";
import type { NoticeChannel } from "@/platform/notices";

type ChannelId = "general" | "kestrin_critical" | "kestrin_quiet" | "kestrin_progress" | typeof position;

/** The location plugin has already created it, with an English name. */
const position = "com.capgo.capacitor_background_geolocation";

/** With names in the current language. */
export const channels = (): readonly (NoticeChannel & { readonly id: ChannelId })[] => [
  { id: "general", name: S.ntChannelGeneral, description: S.ntChannelGeneralDesc, importance: "default" },
  {
    id: "kestrin_critical",
    name: S.ntChannelCritical,
    description: S.ntChannelCriticalDesc,
    importance: "high",
  },
  { id: "kestrin_quiet", name: S.ntChannelQuiet, description: S.ntChannelQuietDesc, importance: "low" },
  { id: position, name: S.locNotifTitle, description: S.locNotifText, importance: "default" },
  { id: "kestrin_progress", name: S.upChannel, description: S.upBody, importance: "low" },
];

/** A home's alarm, and its call to disarm it within seconds, have no severity of their own. */
const isCritical = ({ severity, type }: Readonly<Record<string, unknown>>) =>
  type === "security" || String(severity).toUpperCase() === "CRITICAL";

/** Critical alarms ring at any hour. `Messages.java` has the same rule for a closed app. */
export const channelFor = (data: Readonly<Record<string, unknown>>, isQuiet: boolean): ChannelId => {
  if (isCritical(data)) return "kestrin_critical";
  return isQuiet ? "kestrin_quiet" : "general";
};
