/*
 * Shows one light as a card with its bulb, its name, a line of words and a switch. What it shows
 * comes from a single useLight call, and the switch sends its change back through that hook's set.
 * A tap on the card opens the colour sheet for the same link and light.
 */
import { KsCard, KsSwitch, openLayer } from "@/config/themes";
import { S } from "@/generated/S";
import { percentOf } from "@/utils/lightColor";
import { useKnownText } from "@/widgets/useKnownText";
import { untold } from "../controlWording";
import { Bulb } from "./Bulb";
import { ColorSheet } from "./ColorSheet";
import { switched, type Named } from "./LightApi";
import type { ControlPage } from "../useControlPage";
import styles from "./lights.module.css";
import { useLight } from "./useLight";

export const LightTile = ({ page, light }: { page: ControlPage; light: Named }) => {
  const { link, mayControl } = page;
  const { state, on, shown, set } = useLight({ link, light });
  const lit = shown.bri === undefined ? S.lnOn : S.ctOnPct(percentOf(shown.bri));
  // The words for a light that is off. They invite a tap only where the card has an onTap, which
  // takes mayControl, and while the value is live.
  const dark = mayControl && on.is === "live" ? S.ctTapColour : S.lnOff;
  const text = useKnownText(on, (isOn) => (isOn ? lit : dark), untold(state));

  const open = () => void openLayer((layer) => <ColorSheet {...{ layer, link, light }} />);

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
        <span>{text}</span>
      </span>
      <KsSwitch
        value={shown.on}
        semanticLabel={light.name}
        onChanged={mayControl ? (on) => void set(switched(on, shown)) : undefined}
      />
    </KsCard>
  );
};
