/*
 * Asks a controller for its diagnostics and lists them in a sheet. The reply goes from load
 * through Loaded to diagnosticLines, which turns it into labelled values; those that warn are set
 * in bold and in the danger colour.
 */
import { isObject } from "@kestrin/client";
import {
  Ks,
  KsCircularProgress,
  KsGroup,
  KsSheet,
  KsValueRow,
  modalOf,
  type LayerHandle,
} from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { deviceKey } from "@/modules/device/deviceQueries";
import { Loaded } from "@/widgets/page/Loaded";
import type { DeviceLink } from "../board/BoardApi";
import { diagnosticLines } from "./diagnostics";
import styles from "./tools.module.css";

export const DiagnosticsSheet = ({ layer, link }: { layer: LayerHandle; link: DeviceLink }) => {
  const diagnostics = useLoad({
    key: deviceKey(link.id, "diagnostics"),
    forget: true,
    async load() {
      const reply = await link.rpc("getDiag");
      // Makes an unusable reply a failed load, so diagnosticLines is given nothing but objects.
      // This message doesn't reach the sheet: its why gives the same words for every error.
      if (!isObject(reply)) throw new Error("The reply holds no diagnostics");
      return reply;
    },
  });
  const waiting = (
    <div className={styles.waiting}>
      <KsCircularProgress />
    </div>
  );
  return (
    <KsSheet {...modalOf(layer)} title={S.ctDiagnostics}>
      <Loaded small load={diagnostics} skeleton={waiting} why={() => S.ctDiagUnavailable}>
        {(reply) => (
          <KsGroup>
            {diagnosticLines(reply).map(({ label, value, warns }) => (
              <KsValueRow
                key={label}
                label={label}
                value={warns ? <b style={{ color: Ks.ink(Ks.palette.danger) }}>{value}</b> : value}
              />
            ))}
          </KsGroup>
        )}
      </Loaded>
    </KsSheet>
  );
};
