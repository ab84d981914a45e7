import { useStore } from "zustand";
import { KsCard, KsSwitch, openLayer } from "@/config/themes";
import { S } from "@/generated/S";
import type { Board } from "../board/Board";
import { percentOf, untold } from "../controlWording";
import { Bulb } from "./Bulb";
import { ColorSheet } from "./ColorSheet";
import { switched, type Named } from "./LightApi";
import styles from "./lights.module.css";

export const LightTile = ({
  board,
  light,
  mayControl,
}: {
  board: Board;
  light: Named;
  mayControl: boolean;
}) => {
  const control = board.light(light.id);
  const { shown, reading, isBusy } = useStore(control.view);
  const lit = shown.bri === undefined ? S.lnOn : S.ctOnPct(percentOf(shown.bri));
  const dark = mayControl ? S.ctTapColour : S.lnOff;

  const open = () => {
    // The page may have been open for a while, and others set the light, too.
    void board.readLight(light.id);
    void openLayer((layer) => <ColorSheet {...{ layer, board, light }} />);
  };
  const change = (on: boolean) => void (isBusy || control.set(switched(on, shown)));

  return (
    <KsCard
      withControls
      padding={14}
      className={styles.tile}
      onTap={mayControl ? open : undefined}
      label={light.name}
    >
      <Bulb state={shown} />
      <span className={styles.texts}>
        <bdi>{light.name}</bdi>
        <span>{shown.on === undefined ? untold(reading) : shown.on ? lit : dark}</span>
      </span>
      <KsSwitch
        value={shown.on ?? false}
        semanticLabel={light.name}
        onChanged={mayControl ? change : undefined}
      />
    </KsCard>
  );
};
