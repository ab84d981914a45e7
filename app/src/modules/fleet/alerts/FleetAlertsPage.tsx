import AckIcon from "~icons/material-symbols/check-circle-outline-rounded";
import AckAllIcon from "~icons/material-symbols/done-all-rounded";
import CalmIcon from "~icons/material-symbols/verified-user-outline-rounded";
import { Ks, KsEmptyState, KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";
import { useNow } from "@/utils/useNow";
import { CardGrid } from "@/widgets/cards/Cards";
import { ItemCard } from "@/widgets/cards/ItemCard";
import { KsPage } from "@/widgets/page/KsPage";
import { useIsOld } from "@/widgets/useIsOld";
import { useVehicleAtAddress } from "../data/useFleet";
import { lastSeenText } from "../vehicle/vehicleWording";
import { alertLook } from "./alertLook";
import { useFleetAlerts } from "./useFleetAlerts";

const Age = ({ ts }: { ts: number }) => lastSeenText(ts, useNow("second"));

export const FleetAlertsPage = () => {
  const { deviceId, deviceName: vehicleName } = useVehicleAtAddress();
  const { alerts, ack, ackAll } = useFleetAlerts(deviceId || undefined);
  const count = alerts.data?.length;
  const isOld = useIsOld();
  const calm = count === undefined ? S.alLoading : isOld ? "" : S.fxAllClear;

  return (
    <KsPage
      wide
      title={vehicleName || (deviceId ? S.flAlerts : S.fxAlertsTitle)}
      subtitle={count ? S.fxUnacked(count) : alerts.error === undefined ? calm : undefined}
      actions={
        !!count && (
          <KsIconButton
            icon={AckAllIcon}
            label={S.igAckAll}
            disabled={ackAll.isBusy()}
            onClick={() => void ackAll.run(alerts.data ?? [])}
          />
        )
      }
      load={alerts}
      empty={<KsEmptyState icon={CalmIcon} title={S.fxNoAlerts} />}
    >
      {(open) => (
        <CardGrid items={open}>
          {({ id, type, message, deviceName, ts }) => (
            <ItemCard
              {...alertLook(type)}
              title={message}
              line={
                <>
                  <bdi>{deviceName}</bdi> · <bdi>{ts !== undefined && <Age ts={ts} />}</bdi>
                </>
              }
              trailing={
                <KsIconButton
                  icon={AckIcon}
                  label={S.igAck}
                  style={{ color: Ks.ink(Ks.palette.success), marginInlineEnd: -10 }}
                  onClick={() => void ack(id)}
                />
              }
            />
          )}
        </CardGrid>
      )}
    </KsPage>
  );
};
