/*
 * Opens a sheet with the basic facts about a device: type, presence, channel counts and
 * identifier. Everything comes from the arguments, so nothing is loaded here.
 */
import { KsGroup, KsSheet, KsValueRow, modalOf, openLayer } from "@/config/themes";
import { S } from "@/generated/S";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import type { Counts } from "../board/BoardApi";

/**
 * `counts` may be undefined, which leaves those three values undefined. `idLabel` is declared
 * further down, which works because it is read only when the sheet is rendered.
 */
export const showInfo = (device: DeviceLite, presence: string, counts: Counts | undefined) =>
  openLayer((layer) => (
    <KsSheet {...modalOf(layer)} title={device.name}>
      <KsGroup>
        <KsValueRow label={S.ctType} value={device.type ?? "—"} />
        <KsValueRow label={S.ctStatus} value={presence} />
        <KsValueRow label={S.ctOutputs} value={counts?.output} />
        <KsValueRow label={S.ctDimmers} value={counts?.dac} />
        <KsValueRow label={S.ctFlags} value={counts?.flag} />
        <KsValueRow label={idLabel} value={device.code ?? device.id} code />
      </KsGroup>
    </KsSheet>
  ));

/** The same in every language. */
const idLabel = "ID";
