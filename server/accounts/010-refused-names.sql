-- Names that the operator has taken off the leaderboard, by their looks. Nobody can have them again.
create table refused_names (
  look text primary key
);
