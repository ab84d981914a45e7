import { Activity, useEffect, useState, type ReactNode } from "react";
import { useStore } from "zustand";
import { isFullyAuthenticated } from "@/core/auth/LoginState";
import { dropCoveredLayers } from "@/config/themes/overlay/overlayStore";
import { useLogin, useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { hasChildLock, PinQuestion } from "@/utils/services/kiosk/childLock";
import { KsPage } from "./KsPage";

/**
 * Asks for the PIN on the page itself, not on the links to it, because an address can open it, too. The page neither
 * shows nor loads anything before the PIN is entered, which opens all settings until people leave them. If the lock
 * closes, it covers the page: typed text is still there after the PIN.
 */
export function BehindChildLock({ children }: { children: ReactNode }) {
  const { kiosk, kioskPin } = useServices();
  // Phones that aren't wall displays don't wait for the storage.
  const isOpen = useStore(kioskPin.isOpen, (isOpen) => isOpen || kiosk.isSurelyNoWall());
  const [isShut, setShut] = useState(false);
  // The page is part of the sign-in for people who still have to set up a second factor.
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
