/*
 * Builds what the furnished home shows: a floor plan drawn from the room boxes, the listed
 * devices, and what a search finds besides them. The plan positions in the listings, read as
 * fractions of the 1000-unit drawing, fall inside the boxes of their rooms: [0.33, 0.295] is the
 * point 330, 295 in the hall. A room that moves in ROOMS therefore needs new positions for its
 * devices, and new wall gaps in the drawing.
 */
import type { Ground } from "../../../ground";
import { board } from "./board";
import { bystander, type Listing, type Member, zigbeePlug } from "./member";
import { wled } from "./wled";

const [WIDTH, HEIGHT] = [1000, 1000];

/** With their place on the floor plan. */
export const ROOMS = [
  { id: "hall", name: "Packing hall", box: [30, 30, 600, 520], floor: "#e3e9f7" },
  { id: "boiler", name: "Boiler room", box: [630, 30, 340, 300], floor: "#f7e9dc" },
  { id: "cold", name: "Cold store", box: [630, 330, 340, 320], floor: "#dcf2f5" },
  { id: "offices", name: "Offices", box: [30, 550, 600, 420], floor: "#e6f3e4" },
  { id: "stairs", name: "Stairs", box: [630, 650, 340, 320], floor: "#ececf1" },
] as const;

export async function floorPlan() {
  const rooms = ROOMS.map(
    ({ name, box: [x, y, width, height], floor }) =>
      `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${floor}" stroke="#46506b" stroke-width="8"/>
       <text x="${x + 24}" y="${y + 52}" font-size="34" fill="#46506b">${name}</text>`,
  );
  // SVG paints in order, so the paths must follow the rooms. The first path covers parts of the
  // walls with the background colour, 10 wide over a stroke of 8, which leaves openings: "M630
  // 220v80" opens the wall between hall and boiler room from y 220 to 300.
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${WIDTH} ${HEIGHT}" font-family="Roboto">
    <rect width="${WIDTH}" height="${HEIGHT}" fill="#f8f9fc"/>${rooms.join("")}
    <path d="M630 220v80M630 440v80M480 550h90M630 700v80M240 970h140" stroke="#f8f9fc" stroke-width="10"/>
    <path d="M110 200h420v190H110" fill="none" stroke="#c0cae4" stroke-width="44" stroke-linejoin="round"/>
    <path d="M700 780h200M700 815h200M700 850h200M700 885h200" stroke="#c5c7d4" stroke-width="8"/>
  </svg>`;
  // Imported here so that the painter loads only once a plan is drawn.
  const { paint } = await import("../../../painter");
  return paint(drawing, 1400, (picture) => Buffer.from(picture.asPng()).toString("base64"));
}

/** The devices of the hub at the Harbour plant. */
export function demoHome(world: Ground): [Listing, Member][] {
  // A token that is passed in replaces the one from the pairing. The office climate gets
  // "outdated" this way, which makes it the one device that reports a token error until it is
  // added again with its current token.
  const paired = (name: string, token?: string) => {
    const pairing = world.devices.network.pairingOf(world.devices.named(name)!)!;
    return board(world, pairing.ip, token ?? pairing.token);
  };
  // The second segment is the main one, so the live view shows the colour of "Ceiling".
  const lobby = wled("192.168.1.201", {
    on: true,
    mainseg: 1,
    segments: [
      ["Desk", 60, [255, 138, 0, 40]],
      ["Ceiling", 90, [138, 77, 255, 0]],
      ["", 30, [24, 200, 200, 0]],
    ],
  });
  lobby.savePreset(1, "Welcome");
  const sign = wled("192.168.1.202", { fx: 6, segments: [["", 48, [47, 107, 255]]] });
  // The order decides the ids, because a home numbers its entries as they are added. The panel
  // itself comes first, so the packing line becomes d2.
  return [
    [{ name: "Packing line", room: "hall", favorite: true, plan: [0.33, 0.295] }, paired("KC8-1001")],
    [{ name: "Hall sign", room: "hall", plan: [0.52, 0.11] }, sign],
    [{ name: "Boiler pump", room: "boiler", icon: "pump", plan: [0.72, 0.21] }, paired("KS1-2001")],
    [{ name: "Main energy meter", room: "boiler", plan: [0.88, 0.21] }, paired("KM3-5001")],
    [{ name: "Chill room climate", room: "cold", icon: "ac", plan: [0.72, 0.52] }, paired("KT1-4001")],
    [{ name: "Freezer fan", room: "cold", icon: "fan", plan: [0.88, 0.52] }, paired("KS1-2002")],
    [{ name: "Lobby lights", room: "offices", favorite: true, plan: [0.31, 0.84] }, lobby],
    [
      { name: "Office climate", room: "offices", icon: "ac", plan: [0.14, 0.71] },
      paired("KT1-4002", "outdated"),
    ],
    [{ name: "Coffee machine", room: "offices", plan: [0.5, 0.71] }, zigbeePlug()],
    [{ name: "Gate camera" }, bystander("camera")],
    [{ name: "Label printer" }, bystander("web")],
  ];
}

/** What a search finds besides the hub's own devices. */
export const AROUND = [
  { kind: "wled", name: "Canteen strip", host: "192.168.1.203", version: "0.15.0" },
  { kind: "printer", name: "Office printer", host: "192.168.1.210" },
  { kind: "home-assistant", host: "192.168.1.211", version: "2026.11" },
  { kind: "zigbee-stick", host: "/dev/ttyACM0" },
  { kind: "serial", name: "RS-485 adapter", host: "/dev/ttyUSB0" },
  { kind: "kestrin-setup", name: "KS1-9001" },
];
