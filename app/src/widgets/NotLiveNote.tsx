import { use } from "react";
import { Above, usePageAge } from "@/core/data/pageAge";
import { LastKnownNote } from "./LastKnownNote";

/** Tells the age of what a page shows while nothing newer can come. Once a page: `KsPage` does it. */
export const NotLiveNote = ({ live }: { live?: boolean | undefined }) => {
  const age = usePageAge(live);
  return use(Above) === "untold" && age && <LastKnownNote {...age} />;
};
