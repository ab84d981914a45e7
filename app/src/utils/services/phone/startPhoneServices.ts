import { isPhone } from "@/platform/phone";
import type { PhoneServices } from "./createPhoneServices";

/** Starts them side by side and waits only for what the first screen must know: whether it may show. */
export const startPhoneServices = async (services: PhoneServices): Promise<void> => {
  const { errorReporter, theme, review, notifications, appLock, kiosk, dnd, homeWidget } = services;
  // First, to hear of whatever the others do wrong.
  errorReporter.init();
  theme.init();
  void review.init();
  void notifications.unread.restore();
  // A tap on a message may have started the app.
  if (isPhone) void notifications.listen().catch((error: unknown) => errorReporter.report(error));
  void kiosk.init();
  void dnd.init();
  void homeWidget.init();
  await appLock.init();
};
