/*
 * Draws the chips that narrow the device list: status and tag in one row, rooms in another. Both
 * read the filter from the directory and write back through setFilter, passing only the part that
 * changed, so they keep no choice of their own.
 */
import { KsChip, KsChoiceChips, KsMenuChip } from "@/config/themes";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";
import { useGroupActions } from "./groups/useGroupActions";
import type { Directory } from "./useDirectory";

interface Props {
  directory: Directory;
}

export const StatusChips = ({ directory: { filter, setFilter, countOf, tags } }: Props) => {
  // `as const` keeps each value a literal type on its way to countOf and setFilter.
  const statuses = [
    { value: "all", label: S.dvAllDevices },
    { value: "online", label: S.dvOnline },
    { value: "offline", label: S.dvOffline },
    { value: "attention", label: S.dvNeedsAttention, color: "var(--ks-warning)" },
    { value: "alarms", label: S.dvWithAlarms, color: "var(--ks-danger)" },
  ] as const;
  // The chosen tag stays in the list even if no device has it any more, so that people can unselect it.
  const offered = filter.tag === undefined || tags.includes(filter.tag) ? tags : [...tags, filter.tag];
  return (
    <KsChoiceChips
      label={S.filters}
      options={statuses.map((status) => ({ ...status, count: countOf(status.value) }))}
      value={filter.status}
      onChange={(status) => setFilter({ status })}
    >
      {offered.length > 0 && (
        <KsMenuChip
          any={S.dvAnyTag}
          options={offered.map((tag) => ({ value: tag, label: tag }))}
          value={filter.tag}
          onChange={(tag) => setFilter({ tag })}
        />
      )}
    </KsChoiceChips>
  );
};

export const RoomChips = ({ directory: { devices, rooms, entered, setFilter } }: Props) => {
  const { create } = useGroupActions("rooms");
  // The empty id of the "all rooms" chip becomes undefined here. Rooms and groups share `within`,
  // so entering a room leaves a group.
  const enter = (id: string | undefined) => setFilter({ within: id ? { family: "rooms", id } : undefined });
  // While a group is entered, no room is, so the "all rooms" chip is the chosen one. Before the
  // rooms have loaded it is also the only choice. A new room is entered at once, unless create
  // gives no id.
  return (
    <>
      <KsChoiceChips
        label={S.phRooms}
        options={[{ id: "", name: S.dvAllRooms }, ...(rooms.data ?? [])].map(({ id, name }) => ({
          value: id,
          label: name,
          color: "var(--ks-violet)",
        }))}
        value={entered?.family === "rooms" ? entered.group.id : ""}
        onChange={enter}
      >
        <KsChip onTap={() => void create().then((id) => id && enter(id))}>{S.dvAddRoomChip}</KsChip>
      </KsChoiceChips>
      {/* If the list has failed too, the page shows only that. */}
      {devices.error === undefined && <Loaded small load={rooms} failedTitle={S.phRooms} />}
    </>
  );
};
