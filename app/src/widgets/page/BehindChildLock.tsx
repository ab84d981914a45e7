import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from "react";
import LockIcon from "~icons/material-symbols/lock-outline";
import UnlockIcon from "~icons/material-symbols/lock-open-outline-rounded";
import { KsEmptyState } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { passesChildLock } from "@/utils/services/kiosk/childLock";
import { KsPage } from "./KsPage";

interface Props {
  title: string;
  subtitle: string;
  /** The page, which neither shows nor loads before the PIN is given. */
  children: ReactNode;
}

/** The page itself asks, not the entry that leads to it: an address or a link opens it, too. */
export function BehindChildLock({ title, subtitle, children }: Props) {
  const services = useServices();
  const [passed, setPassed] = useState<boolean>();
  const isAsking = useRef(false);
  const ask = async () => {
    if (isAsking.current) return;
    isAsking.current = true;
    setPassed(await passesChildLock(services));
    isAsking.current = false;
  };
  const onOpen = useEffectEvent(ask);
  useEffect(() => void onOpen(), []);

  if (passed) return children;
  return (
    <KsPage title={title} subtitle={subtitle}>
      {passed === false && (
        <KsEmptyState
          icon={LockIcon}
          title={S.wdChildLock}
          message={S.wdLockOn}
          actionLabel={S.kskEnterPin}
          actionIcon={UnlockIcon}
          onAction={() => void ask()}
        />
      )}
    </KsPage>
  );
}
