/*
 * Draws a hub's devices as tiles: favourites first, then the rooms in their given order, then the
 * devices without a room. The sections pass the shared hub on to the tiles. A tile looks up its
 * live state in hub.live by device id and sends its switch through hub.turn, while a tap on the
 * rest of it goes to onOpen.
 */
import type { CSSProperties } from "react";
import StarIcon from "~icons/material-symbols/star-rounded";
import { Ks, KsSectionHeader, KsSwitch } from "@/config/themes";
import { S } from "@/generated/S";
import { useIsOld } from "@/core/data/pageAge";
import { hubOn, switchesOf } from "./channels";
import { accentOf, HubDisc, hubIcon } from "./HubDisc";
import { devicesByRoom, type HubDevice, type HubRoom } from "./HubHome";
import { statusOf } from "./hubWording";
import styles from "./Rooms.module.css";
import type { Hub } from "./useHub";

interface Shared {
  hub: Hub;
  onOpen: (device: HubDevice) => void;
}

interface Props extends Shared {
  rooms: readonly HubRoom[];
  devices: readonly HubDevice[];
}

export const Rooms = ({ rooms, devices, ...shared }: Props) => {
  const byRoom = devicesByRoom(devices, rooms);
  // Gives false for an empty section, which React leaves out, so a room without devices has no
  // heading. Only rooms ask for the count of devices that are on.
  const section = (key: string, title: string, members: readonly HubDevice[] = [], counts = false) => {
    const on = counts ? members.filter((one) => hubOn(one, shared.hub.live.data?.get(one.id))).length : 0;
    return (
      members.length > 0 && (
        <section key={key} aria-label={title} style={{ "--tiles": members.length } as CSSProperties}>
          <KsSectionHeader
            title={title}
            trailing={on > 0 && <span className={styles.count}>{S.phRoomOn(on)}</span>}
          />
          <div className={styles.tiles}>
            {members.map((device) => (
              <DeviceTile key={device.id} device={device} {...shared} />
            ))}
          </div>
        </section>
      )
    );
  };
  // A favourite is shown here and again in its room.
  const favorites = devices.filter(({ favorite }) => favorite);
  // The prefix in a room's key keeps a room with the id "others" apart from the fixed sections.
  return (
    <div className={styles.rooms}>
      {section("favourites", S.phFavorites, favorites)}
      {rooms.map(({ id, name }) => section(`room ${id}`, name, byRoom.get(id), true))}
      {section("others", S.phNoRoom, byRoom.get(undefined))}
    </div>
  );
};

const DeviceTile = ({ device, hub, onOpen }: Shared & { device: HubDevice }) => {
  const live = hub.live.data?.get(device.id);
  const isOld = useIsOld();
  // With old data it is unknown whether the device is on, so the tile has no glow and the switch
  // gets no value.
  const on = isOld ? undefined : hubOn(device, live);
  const glow = on ? accentOf(live) : undefined;
  const switches = switchesOf(live);
  // One switch on the tile can stand for one channel only. A device with two outputs gets none
  // here, and a WLED light needs no channel, because its order is for the whole light.
  const channel = device.kind === "kestrin" && switches.length === 1 ? switches[0] : undefined;
  // An order takes a number: true becomes 1 and false becomes 0.
  const turn = (next: boolean) => void hub.turn([{ device, channel, to: Number(next) }]);
  // False becomes undefined, because React would write data-on="false" and a selector for the bare
  // attribute would still match.
  return (
    <div className={styles.tile} data-on={on || undefined} style={{ "--accent": glow } as CSSProperties}>
      <button type="button" onClick={() => onOpen(device)}>
        <HubDisc icon={hubIcon(device)} glow={glow} />
        <strong>
          {device.favorite && <StarIcon />}
          <bdi>{device.name}</bdi>
        </strong>
        <small style={{ color: live?.online === false ? Ks.ink(Ks.palette.warning) : undefined }}>
          {statusOf(device, live, isOld)}
        </small>
      </button>
      {live?.online && (channel || device.kind === "wled") && (
        <span className={styles.switch}>
          <KsSwitch value={on} semanticLabel={device.name} onChanged={hub.mayControl ? turn : undefined} />
        </span>
      )}
    </div>
  );
};
