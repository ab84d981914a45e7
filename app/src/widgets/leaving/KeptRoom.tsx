import type { Key, ReactNode } from "react";
import { useStore } from "zustand";
import DoneIcon from "~icons/material-symbols/check-circle-rounded";
import { lastAction } from "@/config/themes/taps/touch";
import { S } from "@/generated/S";
import { idOf } from "../idOf";
import styles from "./KeptRoom.module.css";
import { useKeptRoom, type Rooms } from "./useKeptRoom";

interface Props<T> {
  rooms: Rooms<T>;
  item: T;
  as?: "div" | "li";
  className?: string | undefined;
  children: ReactNode;
}

/** The room of one item in a list: see `useKeptRoom`. */
export const KeptRoom = <T,>({ rooms, item, as: Room = "div", className = "", children }: Props<T>) => {
  const sentAwayAt = rooms.sentAwayAt(item);
  const press = () => rooms.notePress(item);
  return (
    <Room
      className={`${styles.room} ${className}`}
      inert={sentAwayAt !== undefined}
      aria-hidden={sentAwayAt !== undefined || undefined}
      onPointerDownCapture={press}
      onClickCapture={press}
    >
      {children}
      {sentAwayAt !== undefined && <Outcome since={sentAwayAt} />}
    </Room>
  );
};

/** A row can leave before the server has agreed. */
const Outcome = ({ since }: { since: number }) =>
  useStore(lastAction, ({ done }) => done > since) && (
    <p className={styles.done}>
      <DoneIcon />
      {S.done}
    </p>
  );

/** For a list whose rows can be sent away by a tap, in place of `items.map`. */
export const KeptRows = <T,>({
  items,
  keyOf = idOf,
  children,
  ...look
}: Pick<Props<T>, "as" | "className"> & {
  items: readonly T[];
  keyOf?: (item: T) => Key | undefined;
  children: (item: T, index: number) => ReactNode;
}) => {
  const rooms = useKeptRoom(items, keyOf);
  return rooms.items.map((item, index) => (
    <KeptRoom key={keyOf(item) ?? index} {...{ rooms, item }} {...look}>
      {children(item, index)}
    </KeptRoom>
  ));
};
