/*
 * Shows the ways to choose devices, people and numbers, to put rooms in order and to zoom a
 * picture. Fields that stand in the page keep their values in `Pickers`. The action sheet, the
 * person picker and the full picture are opened by buttons, which ignore the results.
 */
import { useState } from "react";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import EditIcon from "~icons/material-symbols/edit-outline-rounded";
import RoomIcon from "~icons/material-symbols/meeting-room-outline-rounded";
import { KsButton, KsRow, showActionSheet } from "@/config/themes";
import { S } from "@/generated/S";
import { NumberTiles } from "@/widgets/pick/NumberTiles";
import { DeviceField, DevicesField } from "@/widgets/pick/DeviceField";
import { pickOne } from "@/widgets/pick/PickSheet";
import { ReorderList } from "@/widgets/reorder/ReorderList";
import { showPicture, ZoomablePicture } from "@/widgets/zoom/showPicture";
import { Row } from "../Row";

export const title = "Picking, ordering, zooming";

const nothing = () => undefined;

/**
 * The picker refers to these entries by `id`: the "1" that the button passes as `chosen` marks the
 * second one. Ids must be distinct, and `detail` may be missing.
 */
const people = [
  { id: "", name: "Nobody" },
  { id: "1", name: "Asha Raman", detail: "asha@example.com" },
  { id: "2", name: "Vikram Nair", detail: "vikram@example.com" },
];

/**
 * The drawing travels inside the address, so no request is needed. It has to be encoded: the "#"
 * of a colour would otherwise start a fragment and cut the picture off there.
 */
const plan = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 260"><path d="M0 0h400v260H0z" fill="#e8edfb"/>
  <path d="M20 20h360v220H20zM170 20v70m0 40v110M20 150h90m40 0h20m0-20h90m40 0h80" fill="none" stroke="#415fe0" stroke-width="4"/>
  <g font-family="sans-serif" font-size="11" text-anchor="middle" fill="#11151f"><text x="95" y="88">Kitchen</text>
  <text x="275" y="78">Living room</text><text x="95" y="198">Store</text><text x="275" y="188">Workshop</text></g></svg>`,
)}`;

/**
 * A function, so that the list and its label from `S` are made anew at each opening.
 */
const offerActions = () =>
  showActionSheet({
    title: "Borewell pump",
    subtitle: "KS-20418",
    actions: [
      { label: "Rename", detail: "For everyone in the company", icon: EditIcon, onSelect: nothing },
      { label: S.dvMoveToRoom, icon: RoomIcon, onSelect: nothing },
      { label: "Delete", icon: DeleteIcon, danger: true, onSelect: nothing },
    ],
  });

export default function Pickers() {
  // Only the id is kept, although `onChange` hands over an object. Undefined means no device,
  // which is what clearing sets.
  const [device, setDevice] = useState<string | undefined>("d0");
  const [devices, setDevices] = useState(["d1", "d3"]);
  const [output, setOutput] = useState(2);
  // The names serve as keys and as labels, so two rooms with the same name would clash. The new
  // order has to come back into this state to last.
  const [rooms, setRooms] = useState(["Kitchen", "Living room", "Workshop"]);
  return (
    <>
      <DeviceField value={device} onChange={({ id }) => setDevice(id)} onClear={() => setDevice(undefined)} />
      <DevicesField value={devices} onChange={setDevices} />
      <Row>
        <KsButton look="outlined" onClick={() => void offerActions()}>
          Actions
        </KsButton>
        <KsButton
          look="outlined"
          onClick={() => void pickOne({ title: S.alWhoResponsible, choices: people, chosen: "1" })}
        >
          Pick one
        </KsButton>
        <KsButton look="outlined" onClick={() => void showPicture({ src: plan, title: "Ground floor" })}>
          Picture
        </KsButton>
      </Row>
      <NumberTiles title="Output" count={4} value={output} onChange={setOutput} />
      <ReorderList items={rooms} keyOf={String} nameOf={String} onOrder={setRooms}>
        {(room) => <KsRow title={room} icon={RoomIcon} />}
      </ReorderList>
      <div style={{ height: 220, borderRadius: 16 }}>
        <ZoomablePicture src={plan} alt="Plan of the ground floor" />
      </div>
    </>
  );
}
