import { Activity, useEffect, useState, type ReactNode } from "react";
import { useStore } from "zustand";
import { isFullyAuthenticated } from "@/core/auth/LoginState";
import { dropCoveredLayers } from "@/config/themes/overlay/overlayStore";
import { useLogin, useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { hasChildLock, PinQuestion } from "@/utils/services/kiosk/childLock";
import { KsPage } from "./KsPage";

/**
 * The page itself asks, not the entry that leads to it: an address or a link opens it, too. It neither shows nor loads
 * before the PIN is given, and with it all settings are open until people leave them. A lock that shuts
 * covers the page: what was typed is there after the PIN.
 */
export function BehindChildLock({ children }: { children: ReactNode }) {
  const { kiosk, kioskPin } = useServices();
  // On a phone in the hand no page waits for the store.
  const isOpen = useStore(kioskPin.isOpen, (isOpen) => isOpen || kiosk.isSurelyNoWall());
  const [isShut, setShut] = useState(false);
  // Part of the sign-in, for whoever still has to set up a second factor.
  const isInside = useLogin(isFullyAuthenticated);

  useEffect(() => {
    if (!isInside) return undefined;
    if (isOpen) {
      kioskPin.open();
      return kioskPin.stay();
    }
    let isCurrent = true;
    const look = async () => {
      const isLocked = await hasChildLock({ kiosk, kioskPin });
      if (!isCurrent) return;
      setShut(isLocked);
      if (!isLocked) kioskPin.open();
    };
    void look();
    return () => {
      isCurrent = false;
    };
  }, [isInside, isOpen, kiosk, kioskPin]);

  useEffect(() => dropCoveredLayers, []);

  const isFree = isOpen || !isInside;
  const [hasBegun, setBegun] = useState(isFree);
  if (isFree && !hasBegun) setBegun(true);
  const [isInHand] = useState(() => kiosk.isSurelyNoWall());
  if (isInHand && isFree) return children;
  return (
    <>
      {hasBegun && <Activity mode={isFree ? "visible" : "hidden"}>{children}</Activity>}
      {!isFree && (
        <KsPage title={S.wdChildLock} subtitle={S.wdLockOn}>
          {isShut && <PinQuestion pin={kioskPin} onRight={() => kioskPin.open()} />}
        </KsPage>
      )}
    </>
  );
}
