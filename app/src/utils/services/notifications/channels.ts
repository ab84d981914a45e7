import { S } from "@/generated/S";
import type { NoticeChannel } from "@/platform/notices";

type ChannelId = "general" | "kestrin_critical" | "kestrin_quiet" | "kestrin_progress" | typeof position;

/** The plugin that follows the phone's position has made it already, with an English name. */
const position = "com.capgo.capacitor_background_geolocation";

/** Named in the language of the moment. */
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

/** Critical alarms ring at any hour. */
export const channelFor = (data: Readonly<Record<string, unknown>>, isQuiet: boolean): ChannelId => {
  if (String(data["severity"]).toUpperCase() === "CRITICAL") return "kestrin_critical";
  return isQuiet ? "kestrin_quiet" : "general";
};
