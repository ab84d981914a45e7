/*
 * Starts a search when its button is pressed and opens a sheet once there is a result or an error.
 * `stage` goes from idle to searching on a press, to showing when the search ends, and back to
 * idle on a pick or when the sheet is closed. `turn` counts the presses and is part of the load's
 * key, so each press asks anew. What is taken, whether there is room and what a pick does are up
 * to the caller.
 */
import { useId, useState, type ComponentProps } from "react";
import AddIcon from "~icons/material-symbols/add-circle-outline-rounded";
import {
  Ks,
  KsButton,
  KsEmptyState,
  KsGroup,
  KsNote,
  KsRow,
  KsSheet,
  KsStatusPill,
  type Icon,
} from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { Loaded } from "@/widgets/page/Loaded";

/** Something in the controller's own network. */
export interface Neighbour {
  readonly name: string;
  /** Its address, as shown to people. */
  readonly where: string;
}

interface Props<Found> extends Pick<ComponentProps<typeof KsButton>, "look" | "icon" | "children"> {
  find: (signal: AbortSignal) => Promise<Found[]>;
  sheet: {
    title: string;
    icon: Icon;
    color: string;
    /** The messages if nothing is found, if the search fails, and for something that has a slot already. */
    none: string;
    failed: string;
    taken: string;
    why?: (error: unknown) => string;
  };
  isTaken: (found: Found) => boolean;
  /** Why none can be picked. */
  full: string | undefined;
  onPick: (found: Found) => void;
}

/** Looks for what could fill a slot, and then offers that in a sheet. */
export function FindButton<Found extends Neighbour>(props: Props<Found>) {
  // What is left in `button` is the look, icon and children, which go to the button unchanged.
  const { find, sheet, isTaken, full, onPick, ...button } = props;
  // 0 until the first press, which keeps the load disabled, so merely drawing the button searches
  // for nothing.
  const [turn, setTurn] = useState(0);
  const [stage, setStage] = useState<"idle" | "searching" | "showing">("idle");
  // Not cached, because the results may contain tokens.
  const search = useLoad({
    key: ["deviceConfig", useId(), turn],
    load: (_, signal) => find(signal),
    enabled: turn > 0,
    forget: true,
    freshFor: Infinity,
  });
  // React allows a component to set its own state while rendering, and the check of `stage` keeps
  // this from looping. An empty list is truthy, so a search that finds nothing opens the sheet
  // too.
  if (stage === "searching" && (search.data ?? search.error)) setStage("showing");

  const start = () => {
    setTurn(turn + 1);
    setStage("searching");
  };
  const pick = (found: Found) => {
    // The sheet takes taps while it leaves.
    if (stage !== "showing") return;
    // Closes the sheet, and makes the check above turn away a second tap.
    setStage("idle");
    onPick(found);
  };
  return (
    <>
      <KsButton {...button} busy={stage === "searching"} onClick={start} />
      <KsSheet open={stage === "showing"} onClose={() => setStage("idle")} title={sheet.title}>
        <Loaded
          small
          load={search}
          failedTitle={sheet.failed}
          why={sheet.why}
          empty={<KsEmptyState icon={sheet.icon} title={sheet.none} />}
        >
          {(all) => (
            <>
              {full && <KsNote boxed color={Ks.palette.warning} text={full} />}
              <KsGroup>
                {all.map((found) => {
                  // When there is no room no row can be tapped, but those already taken still show
                  // their pill.
                  const isOffered = !full && !isTaken(found);
                  return (
                    <KsRow
                      key={`${found.name} ${found.where}`}
                      title={found.name}
                      subtitle={<bdi dir="ltr">{found.where}</bdi>}
                      icon={sheet.icon}
                      tint={sheet.color}
                      trailing={
                        isTaken(found) ? (
                          <KsStatusPill label={sheet.taken} color={Ks.palette.success} />
                        ) : (
                          isOffered && <AddIcon style={addLook} />
                        )
                      }
                      onTap={isOffered ? () => pick(found) : undefined}
                    />
                  );
                })}
              </KsGroup>
            </>
          )}
        </Loaded>
      </KsSheet>
    </>
  );
}

/**
 * The icon takes no taps itself, as the row handles them.
 */
const addLook = { color: Ks.ink(Ks.palette.accent), fontSize: 24, pointerEvents: "none" } as const;
