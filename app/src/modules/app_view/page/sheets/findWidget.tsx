/*
 * Flattens the tiles of all given zones into one list to pick from, in reading order within each
 * zone. A row's id joins the zone's id and the tile's place there, while `zoneId` and `widgetId`
 * travel along for the caller to use.
 */
import { KsIconChip } from "@/config/themes";
import { S } from "@/generated/S";
import { pickOne } from "@/widgets/pick/PickSheet";
import type { AppZone } from "../../design/AppZone";
import { appKindIcon } from "../../kinds/kindIcons";
import { appKindName } from "../../kinds/kindNames";
import { readingOrder } from "../../layout/drawing";

/** Asks for a tile, by its label, its device, its channel or its zone. */
export const findWidget = (zones: readonly AppZone[]) =>
  pickOne({
    title: S.avFind,
    emptyTitle: S.avNoWidgetsFound,
    choices: zones.flatMap((zone) =>
      readingOrder(zone.widgets).map(({ id, type, style, bind }, place) => ({
        id: `${zone.id} ${place}`,
        name: style.label || appKindName(type),
        detail: [zones.length > 1 && zone.name, bind.deviceName, bind.channel].filter(Boolean).join(" · "),
        type,
        zoneId: zone.id,
        widgetId: id,
      })),
    ),
    // `type` is carried in each choice just for this icon.
    leading: ({ type }) => <KsIconChip icon={appKindIcon(type)} size={38} />,
  });
