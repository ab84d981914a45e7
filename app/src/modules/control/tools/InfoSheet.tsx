/*
 * Lists the basic facts of a device in a sheet, from props alone and without loading anything.
 */
import { KsGroup, KsSheet, KsValueRow, modalOf, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import type { Counts } from "../board/BoardApi";

interface Props {
  layer: LayerHandle;
  device: DeviceLite;
  /**
   * Already in words: the caller decides what to say when the data is old.
   */
  presence: string;
  /**
   * Undefined until the counts are known; the rows for outputs, dimmers and flags then stay,
   * without a value.
   */
  counts: Counts | undefined;
}

export const InfoSheet = ({ layer, device, presence, counts }: Props) => (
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
);

/** The same in every language. */
const idLabel = "ID";
