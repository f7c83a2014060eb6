/**
 * Location of a card: tanks in front, warriors (`$_CENTER`) and the main role (`$_CENTER2`) in the centre, shooters
 * (`$_BACK`) and supporters (`$_BACK2`) at the back.
 */
export const Hero_location_type = { $_FRONT: 1, $_CENTER: 2, $_CENTER2: 3, $_BACK: 4, $_BACK2: 5 } as const;
