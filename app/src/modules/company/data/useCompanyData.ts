import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import { useServices } from "@/core/context/services";
import { useLoader } from "@/core/data/loading";
import { useLoad } from "@/core/data/useLoad";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { DataJob } from "./DataJob";

/** Long enough that the page doesn't ask again for what was loaded on the way to it. */
const freshFor = 1000;

/** Starts the load while the page's code is still on its way. */
export const useLoadDataAhead = () => {
  const { backend } = useServices();
  const queries = useQueryClient();
  const loader = useLoader((kept) => kept);
  return () =>
    void queries.prefetchQuery({
      queryKey: companyKeys.data,
      queryFn: (asked) => loader(CompanyApi.data(backend), asked, undefined),
    });
};

/** The overview. It is loaded again every four seconds while a job is under way, until a load fails. */
export const useCompanyData = () => {
  const { backend } = useServices();
  const [polls, setPolls] = useState(false);
  const overview = useLoad({
    key: companyKeys.data,
    load: () => CompanyApi.data(backend),
    freshFor,
    every: polls ? 4000 : undefined,
  });
  const shouldPoll = overview.error === undefined && overview.data?.jobs.some(DataJob.active) === true;
  if (shouldPoll !== polls) setPolls(shouldPoll);
  return overview;
};
