/*
 * Shows the next five runs of the automations, soonest first, and leads to the automations page
 * when tapped. The runs are worked out again on each render from the loaded automations and the
 * current time, so a run that has begun drops out without a new load.
 */
import UpcomingIcon from "~icons/material-symbols/event-upcoming-rounded";
import ClockIcon from "~icons/material-symbols/schedule-outline-rounded";
import TimerIcon from "~icons/material-symbols/timer-outline-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { useNow } from "@/utils/useNow";
import { useAutomations } from "../loads";
import { upcoming, whenLabel } from "./schedule";
import { Body, Note, Rows, Tile, Title } from "./Tile";
import styles from "./tiles.module.css";

export const UpcomingTile = () => {
  const automations = useAutomations();
  const open = () => navigateTo("/automations");
  const now = useNow();
  // One automation can fill several rows: with nothing else due, a daily one takes all five. That
  // is why the rows are keyed by id and time together.
  const runs = upcoming(automations.data ?? [], now).slice(0, 5);
  return (
    <Tile label={S.whUpcoming} onTap={open}>
      <Title icon={UpcomingIcon} color={Ks.palette.accent}>
        {S.whUpcoming}
      </Title>
      <Body load={automations} isCalm={() => runs.length === 0}>
        {() =>
          runs.length === 0 ? (
            <Note>{S.whNothingScheduled}</Note>
          ) : (
            <Rows onTap={open}>
              {runs.map(({ automation: { id, kind, name }, at }) => (
                <li key={`${id} ${at}`}>
                  {kind === "timer" ? <TimerIcon /> : <ClockIcon />}
                  <p className={styles.run}>
                    <bdi>{name}</bdi> <small>{whenLabel(at, now)}</small>
                  </p>
                </li>
              ))}
            </Rows>
          )
        }
      </Body>
    </Tile>
  );
};
