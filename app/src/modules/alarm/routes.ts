// Alarms: their list and history, what people do about them, and their escalation. The messages about them are in
// `notification`.

import { detailPage, shellPage, type FeaturePages } from "@/core/navigation/Page";

export const alarmPages = {
  "/alarmEscalation": detailPage(async () => (await import("./escalation/EscalationPage")).EscalationPage),
  "/alarms": shellPage(async () => (await import("./list/KestrinAlarmsPage")).AllAlarmsPage),
  "/alarms/alarmDetails/:id": detailPage(
    async () => (await import("./detail/KestrinAlarmDetailPage")).AlarmAtAddress,
  ),
  "/alarms/device/:id": detailPage(async () => (await import("./list/KestrinAlarmsPage")).DeviceAlarmsPage),
} satisfies FeaturePages;
