/*
 * Sums up the active alarms, with the total in the title and the gravest one in the body.
 * `gravest` decides between alarm and calm in the tint, the title and the body alike, so the three
 * agree.
 */
import RingingIcon from "~icons/material-symbols/notifications-active-rounded";
import BellIcon from "~icons/material-symbols/notifications-outline-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { severityLabel, stateLabel } from "@/modules/alarm/alarmWording";
import { navigateTo } from "@/utils/appRouter";
import { useActiveAlarms } from "../loads";
import { Body, Note, Tile, Title } from "./Tile";
import styles from "./tiles.module.css";

const { success: green, danger: red } = Ks.palette;

export const AlarmsTile = () => {
  const alarms = useActiveAlarms();
  const { data, error } = alarms;
  // Green needs data and a latest load without an error. After a failure, `Body` replaces the calm
  // note with a retry, and the title falls back to the plain bell. A known alarm isn't calm, so it
  // stays in view with its age.
  return (
    <Tile label={S.whAlarms} tint={data?.gravest && red} onTap={() => navigateTo("/alarms")}>
      {data?.gravest ? (
        <Title icon={RingingIcon} color={red}>
          {S.whActiveN(data.total)}
        </Title>
      ) : data && error === undefined ? (
        <Title icon={BellIcon} color={green}>
          {S.whNoAlarms}
        </Title>
      ) : (
        <Title icon={BellIcon}>{S.whAlarms}</Title>
      )}
      <Body load={alarms} isCalm={({ gravest }) => !gravest}>
        {({ gravest }) =>
          gravest ? (
            <>
              <p className={styles.alarm} dir="auto">
                {gravest.type}
              </p>
              <Note>
                {severityLabel(gravest.severity)} · {stateLabel(gravest)}
              </Note>
            </>
          ) : (
            <Note>{S.whQuiet}</Note>
          )
        }
      </Body>
    </Tile>
  );
};
