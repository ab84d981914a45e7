/*
 * Opens a sheet with the sensors that a scan found and lets people tap the one to set up.
 */
import { KsCard, KsIconChip, KsListTile, KsSheet, modalOf, openLayer } from "@/config/themes";
import { S } from "@/generated/S";
import { hkey, type Sensor } from "../sensors/Sensor";
import { sensorIcons, waterBlue } from "../waterLooks";

/**
 * A tap closes the layer with the whole sensor as its result, so the caller needs no second
 * look-up. The device's name tells apart sensors with the same label; if it is missing, an empty
 * text takes its place.
 */
export const pickCandidate = (candidates: readonly Sensor[]) =>
  openLayer<Sensor>((layer) => (
    <KsSheet {...modalOf(layer)} title={S.wtFound(candidates.length)} subtitle={S.wtTapToSetUp}>
      <KsCard padding={0}>
        {candidates.map((sensor) => (
          <KsListTile
            key={hkey(sensor)}
            opens
            leading={<KsIconChip icon={sensorIcons[sensor.kind]} color={waterBlue} />}
            title={sensor.label}
            subtitle={S.wtKindOn(
              sensor.kind === "tank" ? S.wtTankLevel : S.wtFlowMeter,
              sensor.deviceName ?? "",
            )}
            onTap={() => layer.close(sensor)}
          />
        ))}
      </KsCard>
    </KsSheet>
  ));
