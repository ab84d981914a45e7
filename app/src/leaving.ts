import type { QueryClient } from "@tanstack/react-query";
import { background } from "@/config/background";
import { closeAccountOverlays } from "@/config/themes/overlay/overlayStore";
import { isFullyAuthenticated } from "@/core/auth/LoginState";
import type { Services } from "@/core/context/services";
import { isPhone } from "@/platform/phone";

/**
 * What happens when somebody leaves, from top to bottom. Two things need no line here: what `perStay` has made, and what
 * is stored under a key that isn't the phone's.
 */
export const setUpLeaving = (services: Services, queries: QueryClient): void => {
  const { accountData, login, notifications, site, kiosk, kioskPin, appLock } = services;

  // 1. Only at a sign-out: one step after the other, while the session still works.
  const steps = [
    () => notifications.stop(),
    // Somebody who works in another site has a second session.
    () => site.endHome(),
    // A sign-in that is cancelled at its second step doesn't unlock a wall.
    () => isFullyAuthenticated(login.state.getState()) && kioskPin.leave(),
    ...background.map(
      ({ onLeave }) =>
        () =>
          onLeave?.(services),
    ),
  ];
  for (const step of steps) login.beforeLogout.add(step);

  // 2. Also when the session expires, and at a change of site: nothing of the account or site may still show.
  const shown = [
    services.commands,
    services.pageLayouts,
    services.entitlements,
    services.favourites,
    notifications.unread,
    services.homeWidget,
    queries,
  ];
  for (const one of shown) accountData.onClear(() => one.clear());
  for (const embedded of [services.webSession, services.dashboardSessions])
    accountData.onClear(() => embedded.end());
  // Sheets are not part of a page, and would otherwise stay over the sign-in or in the next site.
  accountData.onClear(closeAccountOverlays);

  // 3. At a sign-out, or once another user signs in: like the settings, these outlast an expired session.
  // A wall keeps the PIN, whoever signs in after an expired session. Any other phone belongs to its user.
  accountData.onRemove(async () => (await kiosk.mayBeWall()) || kioskPin.clear());
  // After a change of site, people still have to deal with an alarm of the former one.
  accountData.onRemove(() => notifications.clear());
  if (isPhone)
    accountData.onRemove(async () => (await import("@/platform/files/shareFile")).removeSharedFile());
  for (const { onRemove } of background) if (onRemove) accountData.onRemove(onRemove);

  // 4. The sign-in page shows.
  login.state.subscribe((now, before) => {
    if (!before.userLoaded || now.userLoaded) return;
    // An expired session skips the first steps: its messages would still come, to the next user.
    if (now.hasExpired || !isFullyAuthenticated(before)) void notifications.stop();
    void appLock.afterSignOut();
  });
};
