import HistoryIcon from "~icons/material-symbols/history-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { dateText, isoDay } from "@/utils/format";
import styles from "./LastKnownNote.module.css";

const momentText = (time: Date | number) =>
  isoDay(time) === isoDay(Date.now()) ? dateText(time, "time24") : dateText(time, "day", "time24");

/** Stands above a list that is shown from memory. */
export const LastKnownNote = ({ time }: { time: Date | number }) => (
  <output className={styles.note}>
    <HistoryIcon aria-hidden color={Ks.ink(Ks.palette.warning)} />
    <span>
      {S.lnLastKnown(momentText(time))}. {S.lnCloudDown}.
    </span>
  </output>
);
