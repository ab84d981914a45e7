import { useSearchParams } from "react-router";
import { KsAppBar, KsTabs } from "@/config/themes";
import { useVisitState } from "@/core/navigation/useVisitState";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { PageBody } from "@/widgets/page/KsPage";
import type { ClaimKeys } from "../SetUpRequest";
import { NearbyTab } from "./NearbyTab";
import { QrTab } from "./QrTab";

/** The start of adding a device. The permission for Bluetooth or Wi-Fi is requested only when its tab is opened. */
export const ProvisioningLandingPage = () => {
  // In the address, so that the same tab is open when people return from a set-up.
  const [query, setQuery] = useSearchParams();
  const tab = read.oneOf(query.get("tab"), ["ble", "softap"]) ?? "qr";
  const [keys, keepKeys] = useVisitState<ClaimKeys | undefined>("keys", undefined);
  const tabs = [
    { value: "qr", label: S.pvQr },
    { value: "ble", label: S.pfKindBluetooth },
    { value: "softap", label: S.pvWifiTab },
  ] as const;

  return (
    <>
      <KsAppBar
        title={S.pvTitle}
        bottom={
          <KsTabs
            label={S.pvTitle}
            options={tabs}
            value={tab}
            onChange={(tab) => setQuery({ tab }, { replace: true })}
          />
        }
      />
      <main>
        <PageBody>
          {tab === "qr" ? <QrTab keepKeys={keepKeys} /> : <NearbyTab key={tab} transport={tab} keys={keys} />}
        </PageBody>
      </main>
    </>
  );
};
