import type { ReactElement } from "react";
import { useLoad } from "@/core/data/useLoad";
import { isMissing, when } from "@/utils/services/failure/failureOf";
import { SingleDashboardView } from "./SingleDashboardView";

interface Props {
  id: string;
  hideToolbar: boolean;
  /** For a dashboard that is gone, or belongs to another site than the one that people work in. */
  otherwise: ReactElement;
}

/** @public The dashboard that was set as this user's home. */
export const HomeDashboardPage = ({ id, hideToolbar, otherwise }: Props) => {
  const { data: isThere } = useLoad({
    key: ["home dashboard", id],
    load: ({ client }) =>
      client.getDashboardService().getDashboardInfo(id).then(Boolean, when(isMissing, false)),
  });
  return isThere === false ? otherwise : <SingleDashboardView id={id} hideToolbar={hideToolbar} />;
};
