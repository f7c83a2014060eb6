// At `f_popUp` its model runs `f_openView()`.
