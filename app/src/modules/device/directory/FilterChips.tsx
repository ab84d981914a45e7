import TagIcon from "~icons/material-symbols/sell-outline";
import { KsChip, KsChoiceChips, showActionSheet } from "@/config/themes";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";
import { useGroupActions } from "./groups/useGroupActions";
import type { Directory } from "./useDirectory";

interface Props {
  directory: Directory;
}

/** The five states with their counts, then the tags. */
export const StatusChips = ({ directory: { devices, filter, setFilter, counts, tags } }: Props) => {
  const statuses = [
    { value: "all", label: S.dvAllDevices },
    { value: "online", label: S.dvOnline },
    { value: "offline", label: S.dvOffline },
    { value: "attention", label: S.dvNeedsAttention, color: "var(--ks-warning)" },
    { value: "alarms", label: S.dvWithAlarms, color: "var(--ks-danger)" },
  ] as const;
  const chooseTag = () =>
    showActionSheet({
      title: S.ctTags,
      actions: [undefined, ...tags].map((tag) => ({
        label: tag ?? S.dvAnyTag,
        checked: tag === filter.tag,
        onSelect: () => setFilter({ tag }),
      })),
    });
  return (
    <KsChoiceChips
      label={S.filters}
      options={statuses.map((status) => ({ ...status, count: devices.data && counts[status.value] }))}
      value={filter.status}
      onChange={(status) => setFilter({ status })}
    >
      {(tags.length > 0 || filter.tag !== undefined) && (
        <KsChip expands icon={TagIcon} selected={filter.tag !== undefined} onTap={() => void chooseTag()}>
          {filter.tag ?? S.dvAnyTag}
        </KsChip>
      )}
    </KsChoiceChips>
  );
};

export const RoomChips = ({ directory: { devices, rooms, entered, setFilter } }: Props) => {
  const { create } = useGroupActions("rooms");
  const enter = (id: string | undefined) => setFilter({ within: id ? { family: "rooms", id } : undefined });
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
      {/* When the list has failed too, that is told once. */}
      {devices.error === undefined && (
        <Loaded small load={rooms} skeleton={null} failedTitle={S.phRooms}>
          {() => null}
        </Loaded>
      )}
    </>
  );
};
