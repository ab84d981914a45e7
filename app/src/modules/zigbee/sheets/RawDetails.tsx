import DataIcon from "~icons/material-symbols/data-object-rounded";
import ExpandIcon from "~icons/material-symbols/keyboard-arrow-down-rounded";
import { S } from "@/generated/S";
import { Chips } from "../Readings";
import type { ZbDevice } from "../ZbStatus";
import { attributeName, endpointLine } from "../zigbeeWording";
import styles from "./RawDetails.module.css";

/** Technical details of a device, collapsed. */
export const RawDetails = ({ device: { gattr, endpoints, mf, ieee } }: { device: ZbDevice }) =>
  (gattr.length > 0 || endpoints.length > 0 || mf !== "") && (
    <details className={styles.details}>
      <summary>
        <DataIcon />
        <span>{gattr.length > 0 ? S.zbDetailsN(gattr.length) : S.zbDetails}</span>
        <ExpandIcon />
      </summary>
      <div dir="ltr">
        <p>{[mf, ieee].filter(Boolean).join(" · ")}</p>
        {endpoints.length > 0 && (
          <Chips>
            {endpoints.map((endpoint) => (
              <li key={endpoint.ep}>{endpointLine(endpoint)}</li>
            ))}
          </Chips>
        )}
        {gattr.map((attribute, place) => (
          // oxlint-disable-next-line react/no-array-index-key -- An attribute can come once for each endpoint.
          <p key={place} className={styles.attribute}>
            <span>{attributeName(attribute)}</span>
            <strong>{attribute.v}</strong>
          </p>
        ))}
      </div>
    </details>
  );
