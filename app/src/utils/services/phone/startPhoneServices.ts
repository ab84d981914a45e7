import { isPhone } from "@/platform/phone";
import type { PhoneServices } from "./createPhoneServices";

/** Starts the services in parallel and only waits for what the first screen depends on: whether the app is locked. */
export const startPhoneServices = async (services: PhoneServices): Promise<void> => {
  const { errorReporter, theme, review, notifications, appLock, kiosk, dnd, homeWidget } = services;
  // First, to catch the errors of all others.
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
