import type { CSSProperties } from "react";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { toDataUrl } from "@/platform/base64";
import { Loaded } from "@/widgets/page/Loaded";
import { Zoomable } from "@/widgets/zoom/Zoomable";
import { panelReason } from "../rpc/panelFailure";
import { panelKeys } from "../rpc/panelKeys";
import { hubOn } from "./channels";
import styles from "./FloorPlan.module.css";
import { accentOf, HubDisc, hubIcon } from "./HubDisc";
import { planBytes, type HubDevice, type LiveStates } from "./HubHome";
import { usePanelCall } from "./useHub";

interface Plan {
  readonly src: string;
  /** Its width for a height of 1. */
  readonly ratio: number;
}

/** It is decoded as part of the load, so that a broken picture is a failure like any other. */
export const usePlan = (id: string, enabled: boolean): Load<Plan> => {
  const call = usePanelCall(id);
  return useLoad({
    key: panelKeys.of(id, "plan"),
    enabled,
    async load() {
      const bytes = planBytes(await call("home.plan"));
      if (!bytes) throw new Error("The reply holds no picture");
      const image = new Image();
      // The reply names no format. Whichever is said here, the engine goes by the first bytes.
      image.src = await toDataUrl(new Blob([bytes], { type: "image/png" }));
      await image.decode();
      return { src: image.src, ratio: image.naturalWidth / image.naturalHeight };
    },
  });
};

interface Props {
  plan: Load<Plan>;
  devices: readonly HubDevice[];
  states: LiveStates;
  onOpen: (device: HubDevice) => void;
}

export const FloorPlan = ({ plan, devices, states, onOpen }: Props) => (
  <Loaded load={plan} why={panelReason}>
    {({ src, ratio }) => (
      <div className={styles.frame} style={{ "--ratio": ratio } as CSSProperties}>
        <Zoomable most={4}>
          <div className={styles.plan}>
            <img src={src} alt={S.phPlan} />
            {devices.map((device) => {
              const live = states.get(device.id);
              return (
                device.plan && (
                  <button
                    key={device.id}
                    type="button"
                    title={device.name}
                    aria-label={device.name}
                    style={{ left: `${device.plan.x * 100}%`, top: `${device.plan.y * 100}%` }}
                    onClick={() => onOpen(device)}
                  >
                    <HubDisc icon={hubIcon(device)} glow={hubOn(device, live) ? accentOf(live) : undefined} />
                  </button>
                )
              );
            })}
          </div>
        </Zoomable>
      </div>
    )}
  </Loaded>
);
