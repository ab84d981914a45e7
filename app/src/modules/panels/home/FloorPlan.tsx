/*
 * Draws a home's floor plan with a button for each device that has a place on it. usePlan fetches
 * the picture from the panel, and FloorPlan takes that load with the devices and their live
 * states, and hands a tapped device to onOpen. The states decide only whether a disc glows, so a
 * device without one still has its button.
 */
import type { CSSProperties } from "react";
import { rarely, type Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";
import { Zoomable } from "@/widgets/zoom/Zoomable";
import { decodePicture, type Picture } from "../rpc/decodePicture";
import { panelReason } from "../rpc/panelFailure";
import { panelKeys } from "../rpc/panelKeys";
import { usePanelCall } from "../rpc/usePanelCall";
import { hubOn } from "./channels";
import styles from "./FloorPlan.module.css";
import { accentOf, HubDisc, hubIcon } from "./HubDisc";
import { planBytes, type HubDevice, type LiveStates } from "./HubHome";

/**
 * `enabled` lets a component call this hook on every render, as React requires, and still ask for
 * the picture only when there is one. PanelHomePage passes false while the panel is offline or has
 * no plan.
 */
export const usePlan = (id: string, enabled: boolean): Load<Picture> => {
  const call = usePanelCall(id);
  return useLoad({
    key: panelKeys.of(id, "plan"),
    enabled,
    // The reply is turned into bytes and these into a Picture with the `src` and `ratio` used
    // below. An error in any of these steps fails the load, and panelReason words it.
    load: async () => decodePicture(planBytes(await call("home.plan"))),
    every: rarely,
  });
};

interface Props {
  plan: Load<Picture>;
  devices: readonly HubDevice[];
  states: LiveStates;
  onOpen: (device: HubDevice) => void;
}

export const FloorPlan = ({ plan, devices, states, onOpen }: Props) => (
  <Loaded load={plan} why={panelReason}>
    {({ src, ratio }) => (
      <div className={styles.frame} style={{ "--ratio": ratio } as CSSProperties}>
        <Zoomable most={4} buttonsBelow>
          <div className={styles.plan}>
            <img src={src} alt={S.phPlan} />
            {devices.map((device) => {
              const live = states.get(device.id);
              // A device without a place is skipped. Places are fractions of the picture, so x
              // 0.25 and y 0.5 become left 25% and top 50%, which holds at whatever size the plan
              // is drawn.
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
