/*
 * Renders the top of the panel: greeting, date and clock from one shared time value, beside facts
 * that appear when their data is there. The weather needs both the caller's wish and a value from
 * useSky, so a gap hides the line instead of filling it with a guess. Outside wall mode there is
 * also a button that turns the controlPanelHome setting off.
 */
import { createElement } from "react";
import { useStore } from "zustand";
import GridIcon from "~icons/material-symbols/grid-view-rounded";
import { KsPressable } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { dayFirstText, numberText } from "@/utils/format";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { clockText, greeting, meridiem } from "../clockWording";
import { useMinute } from "../useClock";
import { useSky } from "../weather/useWeather";
import { weatherIcon, weatherLabel } from "../weather/weatherWording";
import styles from "./PanelHeader.module.css";

interface Props {
  /** Undefined while it is unknown who is online. */
  devices: readonly DeviceLite[] | undefined;
  /**
   * False when the weather tile is on Home, so that the weather doesn't show twice.
   */
  withWeather: boolean;
}

/**
 * An empty device list still counts as known: the online text then gets 0 and 0, while undefined
 * leaves the line out.
 */
export const PanelHeader = ({ devices, withWeather }: Props) => {
  const { kiosk } = useServices();
  const config = useStore(kiosk.config);
  const now = useMinute();
  const weather = useSky();

  return (
    <header className={styles.header}>
      <div className={styles.words}>
        <p className={styles.greeting}>{greeting(now)}</p>
        <h1 className={styles.date}>{dayFirstText(now, "longWeekdayDay")}</h1>
      </div>
      <div className={styles.facts}>
        {devices && <p>{S.whOnlineOf(devices.filter(({ active }) => active).length, devices.length)}</p>}
        {withWeather && weather && (
          <p>
            {createElement(weatherIcon(weather), { "aria-hidden": true })}
            <bdi>
              {numberText(weather.tempC, 0)}°C · {weatherLabel(weather)}
            </bdi>
          </p>
        )}
      </div>
      {!config.wallMode && (
        <KsPressable className={styles.leave} onTap={() => void kiosk.update({ controlPanelHome: false })}>
          <GridIcon />
          {S.whDashboards}
        </KsPressable>
      )}
      <p className={styles.clock} dir="ltr">
        {clockText(now)} <small>{meridiem(now)}</small>
      </p>
    </header>
  );
};
