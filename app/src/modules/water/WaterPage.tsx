/*
 * Puts the water tanks and flow sensors on one page, with their readings, alerts, loose pumps,
 * level history and billing. `useWater` supplies the sensors, readings, outputs and the scan, and
 * the page passes them down to the cards. Tapping a tank first shows its details, from which the
 * editor can be reached; tapping a flow sensor goes straight to the editor. The billing cards at
 * the end get no tariff or bill from here, as they load those themselves.
 */
import SearchIcon from "~icons/material-symbols/search-rounded";
import LookIcon from "~icons/material-symbols/visibility-outline-rounded";
import { KsAppearIn, KsEmptyState, KsFab, KsNote, useLayer } from "@/config/themes";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { AlertsCard } from "@/widgets/alerts/AlertsCard";
import { useAlerts } from "@/widgets/alerts/useAlerts";
import { Cards } from "@/widgets/cards/Cards";
import { KsPage } from "@/widgets/page/KsPage";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { BillCard } from "./billing/BillCard";
import { TariffCard } from "./billing/TariffCard";
import { WaterReports } from "./billing/WaterReports";
import { DetailSheet } from "./history/DetailSheet";
import { LevelHistory } from "./history/LevelHistory";
import { KeyFigures } from "./live/KeyFigures";
import { LoosePumps } from "./live/LoosePumps";
import { fillOf } from "./live/Readings";
import { FlowCard, TankCard } from "./live/SensorCards";
import { looseOf } from "./scan/scanForSensors";
import { devicesOf } from "./scan/useScan";
import { hkey, pumpOf, type Sensor, type Tank } from "./sensors/Sensor";
import { openEditor } from "./sensors/SensorEditorSheet";
import { useWater } from "./useWater";
import { waterKeys } from "./waterKeys";
import { alertLooks, sensorIcons } from "./waterLooks";
import styles from "./WaterPage.module.css";

export function WaterPage() {
  const { load, readings, scan, isScanning, outputs } = useWater();
  // On this page the right to control decides just whether the look-only note appears, and that
  // also needs a sensor for which `pumpOf` finds a pump.
  const mayControl = whoMayControl(useViewer());
  const alerts = useAlerts("water", waterKeys.alerts);
  // There is no data before the first load is done. The empty list lets the counting and filtering
  // below run regardless.
  const sensors = load.data ?? [];
  const tanks = sensors.filter((sensor) => sensor.kind === "tank");

  // The editor is given the devices of both sensors and outputs, so a device known from an output
  // alone is included.
  const edit = (sensor: Sensor) => openEditor({ sensor, knownDevices: devicesOf(...sensors, ...outputs) });
  // The type arguments say that the sheet is opened with a tank and may close with the result
  // "edit". Its fill is worked out here from the page's readings.
  const showDetail = useLayer<Tank, "edit">((layer, tank) => (
    <DetailSheet {...{ layer, tank }} fill={fillOf(tank, readings)} />
  ));
  // The editor opens after the sheet has closed with "edit". Any other result, such as a plain
  // dismissal, ends here.
  const open = async (tank: Tank) => {
    if ((await showDetail(tank)) === "edit") edit(tank);
  };
  // Whatever isn't a tank counts as a flow sensor, as it does when the cards are drawn: five
  // sensors with two tanks give `wtCounts(2, 3)`. With no sensors the subtitle says that nothing
  // is set up.
  const counts = sensors.length > 0 ? S.wtCounts(tanks.length, sensors.length - tanks.length) : S.wtNotSetUp;
  // Shared by the floating button and the one in the empty state, so both change their wording
  // while a scan runs.
  const scanLabel = isScanning ? S.wtScanning : S.wtScan;

  // A failure of the readings is reported apart from the sensor list, and only while the list
  // itself loaded without an error. Its retry reloads through the same `load`. Card keys join the
  // kind to `hkey`, so a tank and a flow sensor with equal `hkey` values stay distinct.
  return (
    <KsPage
      wide
      title={S.wtTitle}
      subtitle={() => counts}
      load={load}
      skeleton="chart"
      fab={<KsFab icon={SearchIcon} label={scanLabel} busy={isScanning} onTap={() => void scan()} />}
      empty={
        <KsEmptyState
          icon={sensorIcons.tank}
          title={S.wtNone}
          message={S.wtNoneBody}
          actionIcon={SearchIcon}
          actionLabel={scanLabel}
          actionBusy={isScanning}
          onAction={() => void scan()}
        />
      }
    >
      {() => (
        <>
          {load.error === undefined && readings.failure !== undefined && (
            <LoadFailed small title={S.wtReadingsFailed} error={readings.failure} onRetry={load.reload} />
          )}
          <KeyFigures tanks={tanks} readings={readings} />
          {!mayControl && sensors.some(pumpOf) && <KsNote icon={LookIcon} text={S.ctLookOnly} />}
          <AlertsCard {...alerts} looks={alertLooks} failedTitle={S.wtAlertsFailed} />
          <Cards>
            {sensors.map((sensor, at) => (
              <KsAppearIn key={sensor.kind + hkey(sensor)} index={at}>
                {sensor.kind === "tank" ? (
                  <TankCard tank={sensor} readings={readings} onTap={() => void open(sensor)} />
                ) : (
                  <FlowCard flow={sensor} readings={readings} onTap={() => edit(sensor)} />
                )}
              </KsAppearIn>
            ))}
          </Cards>
          <LoosePumps pumps={looseOf(outputs, sensors)} />
          <LevelHistory tanks={tanks} />
          <div className={styles.billing}>
            <div className={styles.bill}>
              <BillCard />
            </div>
            <div className={styles.reports}>
              <WaterReports sensors={sensors} />
            </div>
            <TariffCard />
          </div>
        </>
      )}
    </KsPage>
  );
}
