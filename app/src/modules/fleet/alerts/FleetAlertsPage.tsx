/*
 * Lists the open alerts of the whole fleet, or of one vehicle if the address names it. The alerts
 * come from one hook, which also acknowledges them singly or together. When the list is empty, a
 * second look at the vehicles decides whether the page may say that all is clear. Ages are drawn
 * by a small component with its own clock.
 */
import AckIcon from "~icons/material-symbols/check-circle-outline-rounded";
import AckAllIcon from "~icons/material-symbols/done-all-rounded";
import CalmIcon from "~icons/material-symbols/verified-user-outline-rounded";
import { Ks, KsEmptyState, KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";
import { useNow } from "@/utils/useNow";
import { CardGrid } from "@/widgets/cards/Cards";
import { ItemCard } from "@/widgets/cards/ItemCard";
import { KsPage } from "@/widgets/page/KsPage";
import { useFleet, useVehicleAtAddress } from "../data/useFleet";
import { Vehicle } from "../data/Vehicle";
import { lastSeenText } from "../vehicle/vehicleWording";
import { alertLook, isEmergency } from "./alertLook";
import { useFleetAlerts } from "./useFleetAlerts";

/**
 * It is a component of its own so that a new second redraws just this text and not the whole page.
 */
const Age = ({ ts }: { ts: number }) => lastSeenText(ts, useNow("second"));

/** All clear only while every vehicle reports: a silent one raises no alerts. */
const Calm = ({ deviceId }: { deviceId: string }) => {
  const now = useNow();
  // An empty id stands for the whole fleet. Until the fleet has loaded this is undefined, and the
  // message is left out.
  const vehicles = useFleet().data?.vehicles.filter(({ id }) => !deviceId || id === deviceId);
  const heard = vehicles?.filter((vehicle) => !Vehicle.isStale(vehicle, now)) ?? [];
  // With 5 vehicles of which 3 are heard, the message says 3 of 5 instead of all clear.
  const isClear = heard.length === vehicles?.length;
  return (
    <KsEmptyState
      icon={CalmIcon}
      title={S.fxNoAlerts}
      message={vehicles && (isClear ? S.fxAllClear : S.avReportingOf(heard.length, vehicles.length))}
    />
  );
};

export const FleetAlertsPage = () => {
  const { deviceId, deviceName: vehicleName } = useVehicleAtAddress();
  // The address gives an empty id when no vehicle is named, and the hook expects undefined for
  // that.
  const { alerts, ack, ackAll } = useFleetAlerts(deviceId || undefined);
  // With 10 open alerts of which 2 are emergencies, the button acknowledges 8, though the subtitle
  // counts 10. If just emergencies are left, the button disappears, and they have to be
  // acknowledged one by one.
  const usual = alerts.data?.filter((alert) => !isEmergency(alert)) ?? [];

  return (
    <KsPage
      wide
      title={vehicleName || (deviceId ? S.flAlerts : S.fxAlertsTitle)}
      subtitle={({ length }) => (length > 0 ? S.fxUnacked(length) : undefined)}
      actions={
        usual.length > 0 && (
          <KsIconButton
            icon={AckAllIcon}
            label={S.igAckAll}
            busy={ackAll.isBusy()}
            onClick={() => void ackAll.run(usual)}
          />
        )
      }
      load={alerts}
      empty={<Calm deviceId={deviceId} />}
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
