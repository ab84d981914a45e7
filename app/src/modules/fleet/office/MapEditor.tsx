import type { ComponentProps, ReactNode } from "react";
import { KsAppBar, KsButton, KsCard, KsSlider, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { MapView, type LatLng, type MapSight } from "@/widgets/map/MapView";
import styles from "./MapEditor.module.css";

interface Props extends ComponentProps<typeof MapView> {
  /** At the end of the bar. */
  action: ReactNode;
  hint: string;
  panel: ReactNode;
  /** Nothing can be changed for now. */
  locked?: boolean;
}

/** A page that is a map to draw on, under a hint and over a panel. Its `label` is the title. */
export const MapEditor = ({ action, hint, panel, locked = false, ...map }: Props) => (
  <div className={styles.page}>
    <KsAppBar title={map.label} actions={action} />
    <main className={styles.body} inert={locked}>
      <MapView {...map} />
      <output className={styles.hint} dir="auto">
        {hint}
      </output>
      {panel && (
        <KsCard gap={10} className={styles.panel}>
          {panel}
        </KsCard>
      )}
    </main>
  </div>
);

/** Padding in pixels that keeps points clear of the hint and the panel. */
export const clearOfPanel = { top: 110, right: 60, bottom: 280, left: 60 };

export const sightOf = (points: readonly LatLng[]): MapSight => ({ fit: points, padding: clearOfPanel });

export const SaveAction = (props: { busy: boolean; disabled?: boolean; onClick: () => void }) => (
  <KsButton {...props} look="text" className={styles.save}>
    {S.wtSave}
  </KsButton>
);

/** A slider for metres, with its value above. */
export const Measure = ({ icon: Icon, ...slider }: ComponentProps<typeof KsSlider> & { icon: Icon }) => (
  <div className={styles.measure}>
    <p aria-hidden>
      <Icon />
      {slider.label}
    </p>
    <KsSlider {...slider} hideLabel />
  </div>
);
