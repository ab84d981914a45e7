import { use } from "react";
import { Above, usePageAge } from "@/core/data/pageAge";
import { LastKnownNote } from "./LastKnownNote";

/** Shows how old a page's content is while nothing newer can arrive. Once for each page: `KsPage` includes it. */
export const NotLiveNote = ({ live }: { live?: boolean | undefined }) => {
  const age = usePageAge(live);
  return use(Above) === "untold" && age && <LastKnownNote {...age} />;
};
